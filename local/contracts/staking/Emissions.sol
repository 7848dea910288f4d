// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

/// Weekly rewards for voters, which decrease over time.
contract Emissions {
    function getDepositAmount(uint256 week) external pure returns (int256) {
        return week < 400 ? int256((400 - week) * 24 ether) : int256(0);
    }
}
