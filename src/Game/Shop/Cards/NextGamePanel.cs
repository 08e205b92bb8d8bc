/*
 * Shows an athlete's coming game as a band with both teams, over a foot with the opponent's name,
 * rank and record. For is the way to get a panel: it looks up the data and calls the private
 * constructor only if all of it is there. The record comes later, as each enabling starts
 * ShowRecord, which reveals the line once the standings contain the opponent.
 */
using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Football;

namespace Zarn.Shop.Cards;

/// <summary>The next opponent of an athlete, and how well that team defends against his position.</summary>
internal sealed class NextGamePanel : Panel
{
    private const float FootHeight = 128, Side = 32;

    private readonly LocalizedText _record = new(TextStyle.Small, Palette.TextDiamond3) { Active = false };
    private readonly TeamData _opponent;
    private readonly CardServices _services;

    private NextGamePanel(CardValue card, TeamData own, TeamData opponent, PlayerInfoMatch match, CardServices services)
    {
        (_opponent, _services) = (opponent, services);
        bool isAtHome = match.PlaceToPlay == PlayerInfoMatch.Place.Home;
        TextData team = TextData.Literal(opponent.FullName);
        Row foot = new()
        {
            Height = FootHeight,
            Padding = new Insets(Side, 0),
            Gap = 24,
            Children = [new Column { Grow = 1, Gap = 22, Children = [new LocalizedText(isAtHome ? Texts.Card_AgainstTeam(team) : Texts.Card_AtTeam(team), TextStyle.Lead), _record] }],
        };
        // A rank of null or 0 leaves the figure out.
        if (match.Rank is > 0 and { } rank)
            foot.Children.Add(new Figure(NumberLocalizationHelper.FormatPosition(rank), Texts.Card_AgainstPosition(CardLocalizationHelper.GetShortPosition(card.Position)), TextStyle.Head, Align.End));
        Padding = 0;
        Mask = Mask.Rounded(Radius);
        // The home team comes first, so for an away game the opponent's look is passed before the
        // athlete's own.
        Children = [isAtHome ? new GameBand(own.Look, opponent.Look) : new GameBand(opponent.Look, own.Look), foot];
    }

    /// <summary>Makes the panel; null when there is no next game.</summary>
    public static Element? For(CardValue card, PlayerInfo athlete, CardServices services)
    {
        // The athlete's own team is taken from the card. If either team can't be found, there is
        // no panel, just as without a match.
        if (athlete.NextMatch is not { } match || TeamsDatas.GetTeamDataById(match.Opponent) is not { } opponent || TeamsDatas.GetTeamDataById(card.Team) is not { } own)
            return null;
        return new Column { Padding = new Insets(ListRow.SideMargin, 0), Children = [new NextGamePanel(card, own, opponent, match, services)] };
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Forget(ShowRecord());
    }

    private async Task ShowRecord()
    {
        if (_services.Content.CurrentWeekInfos.Value is not { } week)
            return;
        ILeagueInfoManager league = _services.League;
        await league.GetStandings(week.SeasonYear, Season.REG, Gone);
        // Without an entry for the opponent, or with a null count, the line stays hidden. A count
        // of 0 passes, so 0 wins and 2 losses are shown.
        if (league.Standings.FirstOrDefault(one => one.Team == _opponent.TeamAbbreviation) is not { Wins: { } won, Losses: { } lost })
            return;
        (_record.TextData, _record.Active) = (Texts.Card_Record(won, lost), true);
    }
}
