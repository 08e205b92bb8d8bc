using Zarn.Engine;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.UI;
using Zarn.UI.Football;
using Zarn.UI.Tabs;
using Place = Zarn.Engine.Place;

namespace Zarn.Shop.Collection;

/// <summary>The clubs, positions or tiers of the player's cards, where one of them is seen at a time.</summary>
internal sealed class CollectionScrollViewHeader : Element
{
    private const float TeamChip = 96, TeamBadge = 72, UsualChip = 72;

    private readonly CollectionCards _cards;
    private readonly Action _changed;
    private object? _shown;

    /// <param name="cards">What it narrows.</param>
    /// <param name="changed">Told when the player has chosen another group.</param>
    public CollectionScrollViewHeader(CollectionCards cards, Action changed)
    {
        (_cards, _changed) = (cards, changed);
        Place = Place.Top();
    }

    /// <summary>Shows what there is to choose from now.</summary>
    public void Show()
    {
        Active = _cards.GroupBy is GroupBy.Team or GroupBy.Position or GroupBy.Tiers;
        object choices = _cards.GroupBy switch { GroupBy.Team => _cards.Teams, GroupBy.Position => _cards.Positions, _ => _cards.Tiers };
        if (!Active || ReferenceEquals(choices, _shown))
            return;
        _shown = choices;
        FilterChips chips = _cards.GroupBy switch
        {
            GroupBy.Team => MakeTeams(),
            GroupBy.Position => Make(_cards.Positions.Select(static position => new Chip(Code(position), (int)position)), (int)_cards.Position, position => _cards.Choose((CardPosition)position)),
            _ => Make(_cards.Tiers.Select(static tier => new Chip(Texts.Collection_TierNumber(tier), tier)), _cards.Tier, _cards.ChooseTier),
        };
        bool areTeams = _cards.GroupBy == GroupBy.Team;
        chips.Height = Height = areTeams ? TeamChip : UsualChip;
        Children = areTeams ? [new ScrollView { Place = Place.Fill(), Sideways = true, UpAndDown = false, Content = chips }] : [chips];
    }

    private FilterChips MakeTeams() => Make(
        _cards.Teams.Select(static team => (Team: team, TeamsDatas.GetTeamDataById(team)?.Look)).Where(static team => team.Look is not null)
            .OrderBy(static team => team.Look!.Code, StringComparer.Ordinal)
            .Select(static team => new Chip(new Art(new ClubBadge(team.Look!), TeamBadge), (int)team.Team)),
        (int)_cards.Team, team => _cards.Choose((TeamId)team));

    private FilterChips Make(IEnumerable<Chip> chips, int chosen, Action<int> choose)
    {
        FilterChips row = new(chips);
        row.OnSwapToMenu(chosen);
        row.Chosen += choice =>
        {
            choose(choice);
            _changed();
        };
        return row;
    }

    private static LocalizedText Code(CardPosition position) => new(CardLocalizationHelper.GetShortPosition(position), TextStyle.Number with { Size = 40 });
}
