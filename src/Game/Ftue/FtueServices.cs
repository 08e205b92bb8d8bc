using Zarn.GameCenter;
using Zarn.Online;
using Zarn.Shop.Cards;
using Zarn.Store.Packs;

namespace Zarn.Ftue;

/// <summary>
/// What the first launch and the lessons need of the rest of the game, as its screens have it. A lesson gives them copies in which it has put
/// its own events, cards and plays, so that no page knows where it is.
/// </summary>
public sealed record FtueServices
{
    /// <summary>Events, line-ups and the store are in here too.</summary>
    public required GameCenterServices GameCenter { get; init; }

    public required CardServices Cards { get; init; }

    public required PackServices Packs { get; init; }

    /// <summary>Tells when the league's time has jumped; absent where it doesn't.</summary>
    public ServerTimeManager? Clock { get; init; }
}
