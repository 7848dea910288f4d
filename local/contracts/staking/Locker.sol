// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

interface Token {
    function transfer(address to, uint256 value) external returns (bool);
    function transferFrom(address from, address to, uint256 value) external returns (bool);
}

interface Portal {
    function activeProposals() external view returns (uint256);
}

/// Locks tokens for a number of weeks, and gives voting weight for them.
contract Locker {
    struct Lock {
        uint128 unlockableAmount;
        uint128 endWeek;
        uint256 startWeek;
    }
    struct TierParams {
        uint256 kovaAmount;
        uint256 weekDuration;
    }

    // These are written into the storage when the chain starts.
    uint256 public startTime;
    /// Seconds that the weeks here are ahead of the chain's time. The switchboard raises it to let weeks pass.
    uint256 public ahead;
    Token public token;
    Portal public voter;
    TierParams public silverTierParams;
    TierParams public goldTierParams;
    mapping(address => Lock) public userUnlockData;
    mapping(address => uint256) private weightOf;
    /// Voting weight that starts with a week, and weight that ends with it.
    mapping(uint256 => uint256) private coming;
    mapping(uint256 => uint256) private going;

    function getWeek() public view returns (uint256) {
        return (block.timestamp + ahead - startTime) / 1 weeks;
    }

    function weeklyWeightData(address user, uint256 week) public view returns (uint128) {
        Lock memory held = userUnlockData[user];
        return held.startWeek <= week && week < held.endWeek ? uint128(weightOf[user]) : 0;
    }

    function weeklyTotalWeight(uint256 week) public view returns (uint128 total) {
        for (uint256 each = 0; each <= week; each++) total = uint128(total + coming[each] - going[each]);
    }

    function userWeight(address user) external view returns (uint256) {
        return weeklyWeightData(user, getWeek());
    }

    function totalWeight() external view returns (uint256) {
        return weeklyTotalWeight(getWeek());
    }

    function getTier(address user) external view returns (uint256) {
        Lock memory held = userUnlockData[user];
        uint256 duration = held.endWeek - held.startWeek;
        if (reaches(goldTierParams, held.unlockableAmount, duration)) return 2;
        return reaches(silverTierParams, held.unlockableAmount, duration) ? 1 : 0;
    }

    /// A lock counts from this week on if it is made on the week's first day, else from the next week on.
    function lock(address user, uint256 amount, uint256 duration) external {
        require(userUnlockData[user].unlockableAmount == 0, "already locked");
        require(amount > 0 && duration >= 13 && duration <= 104, "invalid lock");
        uint256 start = getWeek();
        if ((block.timestamp + ahead - startTime) % 1 weeks >= 1 days) start++;
        userUnlockData[user] = Lock(uint128(amount), uint128(start + duration), start);
        addWeight(user, (amount * coefficient(duration)) / 100);
        token.transferFrom(msg.sender, address(this), amount);
    }

    function increaseAmount(uint256 amount) external {
        Lock storage held = running();
        require(voter.activeProposals() < 2, "Can't increase the lock when portal open");
        addWeight(msg.sender, (amount * weightOf[msg.sender]) / held.unlockableAmount);
        held.unlockableAmount += uint128(amount);
        token.transferFrom(msg.sender, address(this), amount);
    }

    /// The weight doesn't change if the lock then runs for the longest time.
    function extendLock(uint256 added) external {
        Lock storage held = running();
        require(voter.activeProposals() < 2, "Can't extend the lock when portal open");
        uint256 left = held.endWeek - getWeek() + added;
        require(left <= 104, "lock is too long");
        going[held.endWeek] -= weightOf[msg.sender];
        held.endWeek += uint128(added);
        going[held.endWeek] += weightOf[msg.sender];
        if (left < 104) addWeight(msg.sender, (held.unlockableAmount * coefficient(added)) / 100);
    }

    function withdraw(address user) external returns (uint256 amount) {
        Lock memory held = userUnlockData[user];
        require(held.unlockableAmount > 0, "nothing is locked");
        require(getWeek() >= held.endWeek, "lock is not expired yet");
        amount = held.unlockableAmount;
        delete userUnlockData[user];
        delete weightOf[user];
        token.transfer(user, amount);
    }

    function running() private view returns (Lock storage held) {
        held = userUnlockData[msg.sender];
        require(getWeek() < held.endWeek, "lock is expired");
    }

    function addWeight(address user, uint256 weight) private {
        Lock memory held = userUnlockData[user];
        uint256 week = getWeek();
        weightOf[user] += weight;
        coming[held.startWeek > week ? held.startWeek : week] += weight;
        going[held.endWeek] += weight;
    }

    function reaches(TierParams memory tier, uint256 amount, uint256 duration) private pure returns (bool) {
        return amount >= tier.kovaAmount && duration >= tier.weekDuration;
    }

    /// Percent
    function coefficient(uint256 duration) private pure returns (uint256) {
        if (duration < 26) return 10;
        if (duration < 52) return 21;
        return duration < 104 ? 45 : 100;
    }
}
