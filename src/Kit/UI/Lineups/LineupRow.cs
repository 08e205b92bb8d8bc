using System.Numerics;
using Zarn.UI.Sounds;

namespace Zarn.UI.Lineups;

/// <summary>The cards of a line-up side by side. Five fill the width; more can be scrolled.</summary>
public sealed class LineupRow : Element
{
    /// <summary>How many cards fit without scrolling.</summary>
    public const int MostInSight = 5;

    private const float UsualWidth = 168;

    private readonly float _cardWidth;
    private readonly bool _withPoints;
    private readonly float? _gap;
    private readonly Row _row = new();
    private readonly ScrollView _view;
    private readonly List<CardPlace> _places = [];

    /// <summary>Without a gap the cards spread over the whole row.</summary>
    public LineupRow(float cardWidth = UsualWidth, float? gap = null, bool withPoints = true)
    {
        (_cardWidth, _gap, _withPoints) = (cardWidth, gap, withPoints);
        _view = new ScrollView { Place = Place.Fill(), Sideways = true, UpAndDown = false, Content = _row };
        Place = Place.Top();
        Children = [_view];
    }

    /// <summary>Called with the index of the pressed slot. If it is null, the row takes no presses, and the panel below it does.</summary>
    public Action<int>? PlacePressed { get; set; }

    /// <summary>Whether a second press on a slot undoes the first one. In a double press it then doesn't count.</summary>
    public bool IsSwitch { private get; init; }

    /// <summary>The sound of a press on a slot.</summary>
    public string Sound { private get; init; } = Sfx.Click;

    /// <summary>Called with the index of the card on which the player holds the pointer, for instance to show details.</summary>
    public Action<int>? CardHeld { private get; init; }

    /// <summary>The slots, in order.</summary>
    public IReadOnlyList<CardPlace> Places => _places;

    /// <summary>Shows a line-up.</summary>
    public void Show(IReadOnlyList<LineupCard> cards)
    {
        while (_places.Count > cards.Count)
        {
            _places[^1].Destroy();
            _places.RemoveAt(_places.Count - 1);
        }
        for (int i = 0; i < cards.Count; i++)
        {
            if (i == _places.Count)
                AddPlace(i);
            _places[i].Show(cards[i]);
        }
        Spread();
    }

    /// <summary>Scrolls to a slot if they don't all fit.</summary>
    public void Reveal(int place)
    {
        if (_places.Count <= MostInSight)
            return;
        Stage.Current.LayOut();
        _view.Reveal(_places[place]);
    }

    protected override Vector2 MeasureContent(float width) => new(width, CardPlace.HeightOf(_cardWidth, _withPoints));

    protected override void OnResized()
    {
        base.OnResized();
        Spread();
    }

    private void AddPlace(int index)
    {
        CardPlace place = new(_cardWidth, _withPoints, PlacePressed is { } pressed ? () => pressed(index) : null, Sound, IsSwitch);
        if (CardHeld is { } held)
            place.OnHeld(() => held(index));
        _places.Add(place);
        _row.Children.Add(place);
    }

    private void Spread()
    {
        _row.Gap = _gap ?? Math.Max(0, (Width - MostInSight * _cardWidth) / (MostInSight - 1));
        bool scrolls = _places.Count > MostInSight;
        // Parts that stick out of a card are cut off only if the row scrolls. Cards that can't be pressed leave the press to their panel.
        _view.Mask = scrolls ? Mask.Rectangle : Mask.None;
        _view.CatchesInput = scrolls;
        _view.BlocksInput = scrolls || PlacePressed is not null;
    }
}
