// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

interface Weights {
    function getWeek() external view returns (uint256);
    function userWeight(address user) external view returns (uint256);
    function weeklyTotalWeight(uint256 week) external view returns (uint128);
}

interface Amounts {
    function weeklyKovaAmounts(uint256 week) external view returns (uint256);
}

/// Counts votes on proposals, and calculates the rewards for them once the week is over.
contract Voter {
    // These are written into the storage when the chain starts.
    Weights public locker;
    Amounts public rewards;
    uint256 public activeProposals;
    mapping(uint256 => bool) public isOpen;
    /// By proposal and choice.
    mapping(uint256 => uint256[8]) public votes;

    mapping(address => mapping(uint256 => uint256)) public userVotingParticipation;
    mapping(address => uint256) private lastVoted;
    /// Unclaimed rewards from the weeks before the last vote.
    mapping(address => uint256) private owed;

    function vote(uint256 proposal, uint256 choice, uint256 amount) external {
        uint256 week = locker.getWeek();
        require(isOpen[proposal], "proposal closed");
        uint256 used = userVotingParticipation[msg.sender][week] + amount;
        require(amount > 0 && used <= locker.userWeight(msg.sender), "not enough ve to vote");
        if (lastVoted[msg.sender] < week) {
            owed[msg.sender] = getUserClaimable(msg.sender);
            lastVoted[msg.sender] = week;
        }
        userVotingParticipation[msg.sender][week] = used;
        votes[proposal][choice] += amount;
    }

    function getUserClaimable(address user) public view returns (uint256) {
        uint256 week = lastVoted[user];
        uint256 used = userVotingParticipation[user][week];
        if (used == 0 || week == locker.getWeek()) return owed[user];
        return owed[user] + (rewards.weeklyKovaAmounts(week) * used) / locker.weeklyTotalWeight(week);
    }

    /// Assumes that a tenth of all people forget to vote.
    function getTotalClaimable(uint256 week) external view returns (uint256) {
        return (rewards.weeklyKovaAmounts(week) * 9) / 10;
    }

    /// Called by the rewards contract when it pays the rewards.
    function settle(address user) external returns (uint256 amount) {
        require(msg.sender == address(rewards), "not allowed");
        amount = getUserClaimable(user);
        owed[user] = 0;
        if (lastVoted[user] < locker.getWeek()) lastVoted[user] = 0;
    }
}
