// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

import "./TokenLedger.sol";

/// USDT on Ethereum, which differs from the standard: functions return nothing, failures have no reason, and an allowance must
/// be reset to 0 before it changes.
contract Tether is TokenLedger {
    function transfer(address to, uint256 value) external {
        move(msg.sender, to, value);
    }

    function transferFrom(address from, address to, uint256 value) external {
        useAllowance(from, value);
        move(from, to, value);
    }

    function approve(address spender, uint256 value) external {
        require(value == 0 || allowance[msg.sender][spender] == 0);
        allow(spender, value);
    }
}
