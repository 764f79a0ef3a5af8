#include "basis/chiffre.h"

#include <openssl/evp.h>

#include <array>
#include <memory>
#include <stdexcept>

namespace trumpwell {

std::string aes_zaehlermodus(const std::string& schluessel, const std::string& daten)
{
    if (schluessel.size() != 16) throw std::runtime_error("Der Schlüssel muss 16 Zeichen lang sein.");
    std::array<unsigned char, 16> zaehler{};
    zaehler.back() = 1;
    const auto bytes = [](const std::string& text) { return reinterpret_cast<const unsigned char*>(text.data()); };

    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> chiffre(EVP_CIPHER_CTX_new(),
                                                                                  EVP_CIPHER_CTX_free);
    std::string ergebnis(daten.size(), '\0');
    int laenge = 0;
    if (!chiffre || !EVP_EncryptInit_ex(chiffre.get(), EVP_aes_128_ctr(), nullptr, bytes(schluessel), zaehler.data()) ||
        !EVP_EncryptUpdate(chiffre.get(), reinterpret_cast<unsigned char*>(ergebnis.data()), &laenge, bytes(daten),
                           static_cast<int>(daten.size())))
        throw std::runtime_error("AES ist nicht bereit.");
    return ergebnis;
}

}  // namespace trumpwell
