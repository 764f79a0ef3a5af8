/*
 * Wraps two OpenSSL operations for whole strings held in memory, AES-128 in counter mode and
 * SHA-256. Both turn a failure of the library into an exception, so a caller never gets a half
 * result.
 */
#include "basis/chiffre.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>

#include <array>
#include <memory>
#include <stdexcept>

namespace trumpwell {

std::string aes_zaehlermodus(const std::string& schluessel, const std::string& daten)
{
    if (schluessel.size() != 16) throw std::runtime_error("Der Schlüssel muss 16 Zeichen lang sein.");
    // The counter block is fifteen zero bytes and a final 1, the same for every call.
    std::array<unsigned char, 16> zaehler{};
    zaehler.back() = 1;
    const auto bytes = [](const std::string& text) { return reinterpret_cast<const unsigned char*>(text.data()); };

    // The smart pointer frees the context on the throwing path too.
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> chiffre(EVP_CIPHER_CTX_new(),
                                                                                  EVP_CIPHER_CTX_free);
    // Counter mode needs no padding, so the result is exactly as long as the input and no final
    // step follows.
    std::string ergebnis(daten.size(), '\0');
    int laenge = 0;
    if (!chiffre || !EVP_EncryptInit_ex(chiffre.get(), EVP_aes_128_ctr(), nullptr, bytes(schluessel), zaehler.data()) ||
        !EVP_EncryptUpdate(chiffre.get(), reinterpret_cast<unsigned char*>(ergebnis.data()), &laenge, bytes(daten),
                           static_cast<int>(daten.size())))
        throw std::runtime_error("AES ist nicht bereit.");
    return ergebnis;
}

std::string sha256(const std::string& daten)
{
    std::array<unsigned char, 32> summe{};
    // 32 bytes give 64 digits, in upper case, and OpenSSL adds a terminating zero, which pop_back
    // removes.
    std::string ziffern(2 * summe.size() + 1, '\0');
    if (!EVP_Digest(daten.data(), daten.size(), summe.data(), nullptr, EVP_sha256(), nullptr) ||
        !OPENSSL_buf2hexstr_ex(ziffern.data(), ziffern.size(), nullptr, summe.data(), summe.size(), '\0'))
        throw std::runtime_error("SHA-256 ist nicht bereit.");
    ziffern.pop_back();
    return ziffern;
}

}  // namespace trumpwell
