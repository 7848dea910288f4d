// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

interface Earnings {
    function settle(address user) external returns (uint256);
}

interface Schedule {
    function getDepositAmount(uint256 week) external pure returns (int256);
}

interface Payer {
    function transfer(address to, uint256 value) external returns (bool);
}

/// Pays voters their rewards.
contract Rewards {
    // These are written into the storage when the chain starts.
    Payer public token;
    Earnings public voter;
    Schedule public emissions;

    /// Deposits reach the voters four weeks later.
    function weeklyKovaAmounts(uint256 week) external view returns (uint256) {
        return week < 4 ? 0 : uint256(emissions.getDepositAmount(week - 4));
    }

    function claim(address user) external returns (uint256 amount) {
        amount = voter.settle(user);
        require(amount > 0, "no reward to claim");
        token.transfer(user, amount);
    }
}
