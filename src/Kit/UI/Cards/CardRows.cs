using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Zarn.UI.Cards;

/// <summary>
/// A list of cards: three in a row, five in a wide place, or as large as possible in a scene. Only visible rows exist:
/// <c>new CardRows&lt;CardButton&gt;(() => new(new Card()), (button, index) => button.Card.Face = faces[index]) { Cards = faces.Count }</c>
/// </summary>
public sealed class CardRows<TCard> : RowList where TCard : Element
{
    private const int Usual = 3, Wide = 5;
    private const int RowsAhead = 3;
    private const float WideFrom = 1280, UsualGap = 32, WideGap = 25, SpaceBelow = 40, WideSpaceBelow = 36;

    private readonly Action<TCard, int> _show;
    private int _cards, _reached;

    /// <param name="make">Makes the element for a card, which may hold more than that. It gets the width of its column.</param>
    /// <param name="show">Shows the card with this index in such an element.</param>
    [SetsRequiredMembers]
    public CardRows(Func<TCard> make, Action<TCard, int> show)
    {
        _show = show;
        KindOf = _ => InARow;
        Make = inARow => new CardRow([.. Enumerable.Range(0, inARow).Select(_ => make())]);
        Fill = (row, index) => Show((CardRow)row, index);
    }

    /// <summary>The number of cards. Setting it scrolls to the top.</summary>
    public int Cards
    {
        get => _cards;
        set
        {
            _cards = value;
            StandInScene();
            Count = Rows;
        }
    }

    /// <summary>Whether the cards are as large as there is room for all of them, and stand in its middle.</summary>
    public bool FillsScene { get; init; }

    /// <summary>The left and the right edge of the first row in a scene.</summary>
    public (float Left, float Right) Edges => (Scene.Left, Width - Scene.Left);

    /// <summary>Finds the print of a card. If it is set, the next rows are drawn in the background before they scroll into view.</summary>
    public Func<int, CardFace>? FaceOf { get; init; }

    /// <summary>The width of each card.</summary>
    public float CardWidth => FillsScene ? Scene.Width : (Width - 2 * ListRow.SideMargin - (InARow - 1) * ColumnGap) / InARow;

    private SceneCards Scene => new(_cards, Size);

    private int InARow => FillsScene ? Scene.InARow : Width < WideFrom ? Usual : Wide;

    private float ColumnGap => FillsScene ? Scene.Gap : InARow == Usual ? UsualGap : WideGap;

    private int Rows => (_cards + InARow - 1) / InARow;

    /// <summary>Shows this number of cards anew, without scrolling to the top.</summary>
    public void Change(int cards)
    {
        _cards = cards;
        StandInScene();
        Recount(Rows);
    }

    /// <summary>The element that shows a card; null if the card isn't in view.</summary>
    public TCard? CardAt(int index) => (ViewOf(index / InARow) as CardRow)?.Cards[index % InARow];

    protected override void OnMoved()
    {
        base.OnMoved();
        (int first, int last) = RowsInView;
        bool isGoingDown = last > _reached;
        if (last == _reached || FaceOf is null)
            return;
        _reached = last;
        int from = isGoingDown ? last + 1 : first - RowsAhead;
        for (int card = Math.Max(0, from * InARow); card < Math.Min(_cards, (from + RowsAhead) * InARow); card++)
            Card.Prepare(FaceOf(card), CardWidth);
    }

    protected override void OnResized()
    {
        // The width decides the number of cards in a row, and in a scene their size.
        if (Rows != Count || FillsScene)
            Change(_cards);
        base.OnResized();
    }

    private void StandInScene()
    {
        if (FillsScene)
            TopPadding = Scene.Top;
    }

    private void Show(CardRow row, int index)
    {
        int first = index * InARow, count = Math.Min(InARow, _cards - first);
        float width = CardWidth, left = FillsScene ? (Width + ColumnGap - count * (width + ColumnGap)) / 2 : ListRow.SideMargin;
        for (int i = 0; i < row.Cards.Count; i++)
        {
            TCard card = row.Cards[i];
            card.Active = i < count;
            if (i >= count)
                continue;
            card.Place = Place.At(left + i * (width + ColumnGap), 0, width);
            _show(card, first + i);
        }
        row.SpaceBelow = FillsScene ? (index < Rows - 1 ? ColumnGap : SceneCards.Below) : InARow == Usual ? SpaceBelow : WideSpaceBelow;
    }

    private sealed class CardRow : Element
    {
        public CardRow(IReadOnlyList<TCard> cards)
        {
            Cards = cards;
            Children = [.. cards];
        }

        public IReadOnlyList<TCard> Cards { get; }

        public float SpaceBelow { get; set => InvalidateLayout(ref field, value); }

        protected override Vector2 MeasureContent(float width) => base.MeasureContent(width) + new Vector2(0, SpaceBelow);
    }
}
