// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

/// ERC-1155: NFTs in editions, of which one can own several. Only the owner can transfer them.
contract Erc1155 {
    mapping(address => mapping(uint256 => uint256)) public balanceOf;

    event TransferSingle(address indexed operator, address indexed from, address indexed to, uint256 id, uint256 value);

    /// Mints NFTs of the first edition.
    function mint(address to, uint256 value) external {
        give(address(0), to, 1, value);
    }

    function safeTransferFrom(address from, address to, uint256 id, uint256 value, bytes calldata) external {
        require(msg.sender == from, "ERC1155: caller is not token owner or approved");
        require(balanceOf[from][id] >= value, "ERC1155: insufficient balance for transfer");
        balanceOf[from][id] -= value;
        give(from, to, id, value);
    }

    function give(address from, address to, uint256 id, uint256 value) private {
        require(to != address(0), "ERC1155: transfer to the zero address");
        balanceOf[to][id] += value;
        emit TransferSingle(msg.sender, from, to, id, value);
    }
}
