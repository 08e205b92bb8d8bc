using System.Numerics;

namespace Zarn.UI.Cards;

/// <summary>The layout of cards that fill a scene: as large as possible in up to four rows. If that makes them too small, they scroll.</summary>
internal readonly record struct SceneCards
{
    /// <summary>Space below the last row.</summary>
    public const float Below = 28;

    private const int MostRows = 4, MostInScrolledRow = 8;
    private const float UsualGap = 32, WideGap = 48, WideMargin = 160, Above = 64, Widest = 680, Narrowest = 224, ScrolledWidth = 312;

    /// <param name="cards">The number of cards.</param>
    /// <param name="place">The width and height of the space for them.</param>
    public SceneCards(int cards, Vector2 place)
    {
        (float margin, Gap) = place.X < Stage.WideCanvas ? (ListRow.SideMargin, UsualGap) : (WideMargin, WideGap);
        Vector2 room = place - new Vector2(2 * margin, Above + Below);
        for (int tried = 1; tried <= MostRows; tried++)
        {
            int inARow = Math.Max(1, (cards + tried - 1) / tried);
            float high = (room.Y + Gap) / tried - Gap, width = Math.Min(Math.Min(Widest, (room.X + Gap) / inARow - Gap), high / Card.HeightOf(1));
            if (width > Width)
                (InARow, Width) = (inARow, width);
        }
        if (Width < Narrowest)
            (InARow, Width) = (Math.Clamp((int)((room.X + Gap) / (ScrolledWidth + Gap)), 1, MostInScrolledRow), ScrolledWidth);
        int rows = (cards + InARow - 1) / InARow;
        Top = Above + Math.Max(0, (room.Y + Gap - rows * (Card.HeightOf(Width) + Gap)) / 2);
        int longest = Math.Min(InARow, cards);
        Left = (place.X + Gap - longest * (Width + Gap)) / 2;
    }

    /// <summary>Space between neighbours, and between rows.</summary>
    public float Gap { get; }

    /// <summary>The number of cards in a row; the last one may have fewer.</summary>
    public int InARow { get; }

    /// <summary>The width of each card.</summary>
    public float Width { get; }

    /// <summary>The left edge of the first card.</summary>
    public float Left { get; }

    /// <summary>The upper edge of the first row.</summary>
    public float Top { get; }
}
