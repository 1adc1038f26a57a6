// The headless client: one run of host and logic, driven as a user would.
#pragma once

class Client {
public:
    Client();  // starts a fresh run
    ~Client();
    Client(const Client&) = delete;
    Client& operator=(const Client&) = delete;
};
