using Zarn.UI.Sounds;

namespace Zarn.UI.Goods;

/// <summary>The sounds of money and other goods: <c>balance.PlaySfx(Sfx.Piece(Good.Coins))</c></summary>
public static class GoodSounds
{
    extension(Sfx)
    {
        /// <summary>The sound of one piece that reaches the player's balance. Several in a row change their pitch by themselves.</summary>
        public static string Piece(Good good) => good switch
        {
            Good.Coins => "coins",
            Good.Diamonds => "diamonds",
            Good.Adrenaline => "adrenaline",
            Good.Dust => "dust",
            _ => "slots",
        };

        /// <summary>The sound of a heap that is bought or given. Sizes go from 1, small, to 4, very large.</summary>
        public static string Heap(Good good, int size) => $"{Sfx.Piece(good)}_{Math.Clamp(size, 1, 4)}";
    }
}
