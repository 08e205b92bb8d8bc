/*
 * Sums up an event's score targets in one row of up to three medals. The constructor keeps the
 * targets whose rank has a metal, in the order of ScoreTargetHelper.ByRank, and MakeTarget sets
 * the points and one chosen reward beside each medal. The link in the title runs the caller's
 * action for the full prize pool.
 */
using Material.Icons;
using Zarn.Events;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Packs;
using Zarn.Store.Rewards;
using Zarn.UI.Football;

namespace Zarn.EventScreens.Details;

/// <summary>The points for each medal, with its best reward. The prize pool lists all of them.</summary>
internal sealed class ScoreTargetPanel : Column
{
    private const float MedalSize = 112, IconSize = 32;

    public ScoreTargetPanel(EventScreenServices services, ZarnEvent zarnEvent, Action prizePool)
    {
        Gap = 31;
        Children =
        [
            new Row { Height = 72, Children = [new LocalizedText(Texts.EventDetail_ScoreTargets, TextStyle.Lead) { Grow = 1 }, new Link(Texts.EventDetail_PrizePool) { Press = prizePool }] },
            new ThreeColumns([.. ScoreTargetHelper.ByRank(zarnEvent.TargetThresholds).Where(static target => target.Rank.GetMetal() is not null).Select(target => MakeTarget(services, target))]),
        ];
    }

    /// <summary>
    /// Relies on the constructor's filter: a rank without a metal would make the Value below throw.
    /// </summary>
    private static Row MakeTarget(EventScreenServices services, EventScoreTarget target)
    {
        // The reward joins this column only if there is one, so a target without rewards shows
        // just its points.
        Column texts = new() { Grow = 1, Gap = 20, Children = [new LocalizedText(TextData.Value(target.Threshold), TextStyle.Title)] };
        // A pack counts as better than money.
        if (services.FindPrizes(target.Rewards).OrderBy(static prize => prize is PackPrize ? 0 : 1).FirstOrDefault() is { } best)
            texts.Children.Add(MakeReward(best));
        return new Row { Gap = 28, Children = [new Medal(target.Rank.GetMetal()!.Value, MedalSize), texts] };
    }

    /// <summary>
    /// The text depends on the kind of prize: money shows its amount, a pack the name of its
    /// strength without the count, and anything else its count beside a picture of cards.
    /// </summary>
    private static Row MakeReward(Prize prize)
    {
        (Icon icon, TextData text) = prize switch
        {
            CurrencyPrize { Currency: var currency } when CurrencyTypeMap.Currencies[currency] is var symbol =>
                (new Icon(symbol.TypeIcon, symbol.Color, IconSize), NumberLocalizationHelper.Format(prize.Quantity)),
            PackPrize packs => (new Icon(MaterialIconKind.PackageVariantClosed, Palette.Gold, IconSize), packs.Pack.GetStrengthName()),
            _ => (new Icon(MaterialIconKind.Cards, Palette.Gold, IconSize), TextData.Value(prize.Quantity)),
        };
        return new Row { Gap = 10, Children = [icon, new LocalizedText(text, TextStyle.Label, Palette.TextDiamond2) { Grow = 1 }] };
    }
}
