using Zarn.UI.Sounds;

namespace Zarn.UI.Goods;

/// <summary>What money and other goods sound like: <c>balance.PlaySfx(Sfx.Piece(Good.Coins))</c></summary>
public static class GoodSounds
{
    extension(Sfx)
    {
        /// <summary>One piece reaches its balance. A row of them goes up and down by itself.</summary>
        public static string Piece(Good good) => good switch
        {
            Good.Coins => "coins",
            Good.Diamonds => "diamonds",
            Good.Adrenaline => "adrenaline",
            Good.Dust => "dust",
            _ => "slots",
        };

        /// <summary>A heap is bought or given, from 1, small, to 4, very big.</summary>
        public static string Heap(Good good, int size) => $"{Sfx.Piece(good)}_{Math.Clamp(size, 1, 4)}";
    }
}
