using Zarn.Engine.Motion;
using Zarn.UI.Cards;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.UI.Lineups;

/// <summary>Animates the cards that change their slots in a visible line-up.</summary>
public static class PlaceChange
{
    /// <summary>Changes the line-up. Athletes who have another slot afterwards fly there.</summary>
    /// <param name="places">All slots that may change.</param>
    /// <param name="change">Changes the line-up, and shows it in the slots.</param>
    /// <returns>Whether any card flies. A sound is played then.</returns>
    public static bool Play(IReadOnlyList<CardPlace> places, Action change)
    {
        (CardFace? Face, Card Card)[] before = [.. places.Select(static place => (place.Card.Face, place.Card))];
        change();
        (Card From, Card To)[] moves = [.. from place in places
                                           let known = before.FirstOrDefault(one => one.Face is not null && one.Face == place.Card.Face)
                                           where known.Card is not null && known.Card != place.Card
                                           select (known.Card, place.Card)];
        if (moves.Length > 0)
            moves[0].To.PlaySfx(Sfx.Throw);
        foreach ((Card from, Card to) in moves)
            Fly(from.CanvasArea, to);
        return moves.Length > 0;
    }

    /// <summary>Changes the line-up. An athlete who is new in it flies to his slot.</summary>
    /// <param name="places">All slots that he may get.</param>
    /// <param name="from">His card before the change; afterwards it may show another athlete.</param>
    /// <param name="change">Changes the line-up, and shows it in the slots.</param>
    public static void Enter(IReadOnlyList<CardPlace> places, Card from, Action change)
    {
        Area start = from.CanvasArea;
        CardFace?[] before = [.. places.Select(static place => place.Card.Face)];
        change();
        if (places.Where((place, i) => place.Card.Face is { } face && face != before[i]).FirstOrDefault() is { } taken)
            Fly(start, taken.Card);
    }

    private static void Fly(Area from, Card to)
    {
        to.Opacity = 0;
        Flight.Throw(new Card(to.Face), from, to).OnKill(() => to.Opacity = 1).Then(() => to.Opacity = 1);
    }
}
