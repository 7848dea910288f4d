// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

/// Says how much is given to voters each week: less and less.
contract Emissions {
    function getDepositAmount(uint256 week) external pure returns (int256) {
        return week < 400 ? int256((400 - week) * 24 ether) : int256(0);
    }
}
