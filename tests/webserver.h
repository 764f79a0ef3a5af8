#pragma once

#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <stdexcept>
#include <string>
#include <thread>

// Gives the same answer to a number of requests, on a port of its own, and keeps the last of them. For none it only
// listens.
class Webserver
{
  public:
    explicit Webserver(std::string antwort, int anfragen = 1) : horcht_(socket(AF_INET, SOCK_STREAM, 0))
    {
        // The port stays 0, so the kernel picks a free one, which getsockname reads back below.
        sockaddr_in adresse{};
        adresse.sin_family = AF_INET;
        adresse.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t laenge = sizeof adresse;
        if (bind(horcht_, reinterpret_cast<sockaddr*>(&adresse), laenge) || listen(horcht_, 1))
            throw std::runtime_error("kein Port");
        getsockname(horcht_, reinterpret_cast<sockaddr*>(&adresse), &laenge);
        port_ = ntohs(adresse.sin_port);
        faden_ = std::thread([this, anfragen, antwort = std::move(antwort)] {
            for (int i = 0; i < anfragen; ++i) {
                const int gespraech = accept(horcht_, nullptr, nullptr);
                char zeichen = 0;
                // Reading stops at the blank line after the headers, so a body is never collected.
                anfrage.clear();
                while (!anfrage.ends_with("\r\n\r\n") && read(gespraech, &zeichen, 1) == 1) anfrage += zeichen;
                // Without MSG_NOSIGNAL a client that hung up early could kill the test process by
                // SIGPIPE.
                if (send(gespraech, antwort.data(), antwort.size(), MSG_NOSIGNAL) < 0) anfrage.clear();
                close(gespraech);
            }
        });
    }
    ~Webserver()
    {
        faden_.join();
        close(horcht_);
    }

    std::string adresse() const { return "http://127.0.0.1:" + std::to_string(port_); }
    bool wird_gerufen() const  // by somebody whom it hasn't answered
    {
        // A waiting connection makes the listening socket readable; timeout 0 returns at once.
        pollfd leitung{horcht_, POLLIN, 0};
        return poll(&leitung, 1, 0) == 1;
    }
    std::string anfrage;

  private:
    int port_ = 0;
    int horcht_;
    std::thread faden_;
};
