using Zarn.Engine.Motion;
using Zarn.UI.Cards;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.UI.Lineups;

/// <summary>Lets cards fly when they change places in a line-up that is shown.</summary>
public static class PlaceChange
{
    /// <summary>Does something to the line-up. Whoever has another place afterwards flies there.</summary>
    /// <param name="places">All places that somebody may come from or go to.</param>
    /// <param name="change">Changes the line-up and what the places show.</param>
    /// <returns>Whether anybody flies, which is heard.</returns>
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

    /// <summary>Does something to the line-up. Who comes into it flies there.</summary>
    /// <param name="places">All places that he may come to.</param>
    /// <param name="from">His card where it lies now; afterwards another one may lie there.</param>
    /// <param name="change">Changes the line-up and what the places show.</param>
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
