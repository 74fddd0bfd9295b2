#pragma once

#include <vector>

#include "ovri/manager/BaseManager.h"

namespace ovri {

struct LoadStep;

struct LoginLoadState {
    std::vector<const LoadStep*> loadList;
    double percent = 0;  // the highest that this load has shown
};

/// Fetches what the login reply leaves out, one request after the other, and asks to enter the main city on the way.
/// The steps keep their pace whatever the server does; its replies only move the loading bar.
class LoginLoadManager : public Manager<LoginLoadState> {
public:
    void beginLoad();
    /// What has not been asked yet must not go out on the next connection.
    void stop();

private:
    void addLoadItem(const LoadStep& step);
    void handleLoadItem(int count);
    void onReply(std::size_t position);
};

}  // namespace ovri
