// SPDX-License-Identifier: MIT
pragma solidity ^0.8.30;

/// ERC-721: single NFTs. Only the owner can transfer them.
contract Erc721 {
    mapping(uint256 => address) public ownerOf;
    mapping(address => uint256) public balanceOf;

    event Transfer(address indexed from, address indexed to, uint256 indexed tokenId);

    function mint(address to, uint256 tokenId) external {
        require(ownerOf[tokenId] == address(0), "ERC721: token already minted");
        give(address(0), to, tokenId);
    }

    function transferFrom(address from, address to, uint256 tokenId) external {
        require(ownerOf[tokenId] == from, "ERC721: transfer from incorrect owner");
        require(msg.sender == from, "ERC721: caller is not token owner or approved");
        balanceOf[from]--;
        give(from, to, tokenId);
    }

    function give(address from, address to, uint256 tokenId) private {
        require(to != address(0), "ERC721: transfer to the zero address");
        ownerOf[tokenId] = to;
        balanceOf[to]++;
        emit Transfer(from, to, tokenId);
    }
}
