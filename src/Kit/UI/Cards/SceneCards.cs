using System.Numerics;

namespace Zarn.UI.Cards;

/// <summary>The layout of cards in a scene that fills a wide window: as large as possible in up to three rows. More cards scroll.</summary>
internal readonly record struct SceneCards
{
    /// <summary>Space between neighbours, and between rows.</summary>
    public const float Gap = 48;

    private const int MostRows = 3, MostInScrolledRow = 8;
    private const float Aside = 160, Above = 64, Below = 52, Widest = 680, Narrowest = 312;

    /// <param name="cards">The number of cards.</param>
    /// <param name="place">The width and height of the space for them.</param>
    public SceneCards(int cards, Vector2 place)
    {
        Vector2 room = place - new Vector2(2 * Aside, Above + Below);
        int rows = 0;
        for (int tried = 1; tried <= MostRows; tried++)
        {
            int inARow = Math.Max(1, (cards + tried - 1) / tried);
            float high = (room.Y + Gap) / tried - Gap, width = Math.Min(Math.Min(Widest, (room.X + Gap) / inARow - Gap), high / Card.HeightOf(1));
            if (width > Width)
                (rows, InARow, Width) = (tried, inARow, width);
        }
        if (Width < Narrowest)
            (rows, InARow, Width) = (MostRows, Math.Clamp((int)((room.X + Gap) / (Narrowest + Gap)), 1, MostInScrolledRow), Narrowest);
        Top = Above + Math.Max(0, (room.Y + Gap - rows * (Card.HeightOf(Width) + Gap)) / 2);
        int longest = Math.Min(InARow, cards);
        Left = (place.X + Gap - longest * (Width + Gap)) / 2;
    }

    /// <summary>The number of cards in a row; the last one may have fewer.</summary>
    public int InARow { get; }

    /// <summary>The width of each card.</summary>
    public float Width { get; }

    /// <summary>The left edge of the first card.</summary>
    public float Left { get; }

    /// <summary>The upper edge of the first row.</summary>
    public float Top { get; }
}
