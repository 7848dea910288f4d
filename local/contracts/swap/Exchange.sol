// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

import "../Till.sol";

/// Changes coins out of its own reserves, in one transaction. The price comes with the call, as the local backend alone
/// writes these. The zero address stands for the chain's own coin.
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

    /// Brings tokens to where an order waits for them that is paid out on another chain.
    function deposit(address token, uint256 amount, address order) external {
        take(token, amount, order);
    }
}
