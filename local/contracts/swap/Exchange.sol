// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

import "../Till.sol";

/// Swaps coins from its own reserves in one transaction. The caller sets the price, since only the local backend creates these
/// calls. The zero address is the native coin.
contract Exchange is Till {
    function swap(address from, uint256 amount, address to, uint256 price, uint256 least) external payable {
        require(price >= least, "Too little received");
        if (from == address(0)) require(msg.value == amount, "Wrong amount");
        else take(from, amount, address(this));
        if (to == address(0)) {
            (bool paid, ) = msg.sender.call{value: price}("");
            require(paid, "Not paid");
        } else {
            pay(to, price, msg.sender);
        }
    }

    /// Pays tokens to the deposit address of an order that is paid out on another chain.
    function deposit(address token, uint256 amount, address order) external {
        take(token, amount, order);
    }
}
