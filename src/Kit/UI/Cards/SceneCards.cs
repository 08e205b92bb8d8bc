using System.Numerics;

namespace Zarn.UI.Cards;

/// <summary>How cards stand side by side in a scene that fills a wide window: as large as they can be in up to three rows. More of them scroll.</summary>
internal readonly record struct SceneCards
{
    /// <summary>Space between neighbours, and between rows.</summary>
    public const float Gap = 48;

    private const int MostRows = 3, MostInScrolledRow = 8;
    private const float Aside = 160, Above = 64, Below = 52, Widest = 680, Narrowest = 312;

    /// <param name="cards">How many there are.</param>
    /// <param name="place">Width and height of where they stand.</param>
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

    /// <summary>How many stand in each row; in the last one there may be fewer.</summary>
    public int InARow { get; }

    /// <summary>How wide each is.</summary>
    public float Width { get; }

    /// <summary>Where the first one begins.</summary>
    public float Left { get; }

    /// <summary>Where the first row begins.</summary>
    public float Top { get; }
}
