using Zarn.GameCenter;
using Zarn.Online;
using Zarn.Shop.Cards;
using Zarn.Store.Packs;

namespace Zarn.Ftue;

/// <summary>
/// What the first launch and the lessons need of the rest of the game, in the form that its screens take. A lesson passes the screens copies
/// that hold its own events, cards and plays, so that they work as usual.
/// </summary>
public sealed record FtueServices
{
    /// <summary>Holds events, line-ups and the store too.</summary>
    public required GameCenterServices GameCenter { get; init; }

    public required CardServices Cards { get; init; }

    public required PackServices Packs { get; init; }

    /// <summary>Tells when the league's clock has jumped; null where it doesn't.</summary>
    public ServerTimeManager? Clock { get; init; }
}
