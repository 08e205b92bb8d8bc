/*
 * Shows a projected ranking as a panel that fills its parent: title, large leader, list of the
 * others and a button to the packs. The constructor pairs ranks with cards in one array, whose
 * first entry goes to MakeLeader and whose remaining entries reach Fill through the row list.
 * PlaceOf, PointsOf and About turn these pairs into texts. The panel doesn't remove itself;
 * closing is left to the action it was given.
 */
using Material.Icons;
using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.Store.Cards;
using Zarn.UI.Overlays;

namespace Zarn.Shop.Cards;

/// <summary>All athletes of a position, sorted by their expected points this week, the first one large.</summary>
internal sealed class CardDetailProjectedRanking : Element
{
    private const float TitleHeight = 128, LeaderHeight = 208, RowHeight = 136, FootHeight = 224, LeaderPortrait = 176, Portrait = 96, PlaceWidth = 72;

    private readonly CardServices _services;
    private readonly (PlayerInfoRank Rank, CardValue Card)[] _athletes;

    /// <param name="card">A card of the position.</param>
    /// <param name="projection">The ranking.</param>
    /// <param name="services">What the panel needs of the rest of the game.</param>
    /// <param name="close">Called when the player closes it.</param>
    public CardDetailProjectedRanking(CardValue card, PlayerInfoProjection projection, CardServices services, Action close)
    {
        _services = services;
        TextData position = CardLocalizationHelper.GetShortPosition(card.Position);
        // Keeps the order of the given list; nothing is sorted here. A rank whose athlete has no
        // card is dropped, so the array can be shorter than the list, or empty.
        _athletes = [.. from rank in projection.ProjectedRankingList let athlete = services.FindAthlete(rank.ZarnId) where athlete is not null select (rank, athlete)];
        // The list starts at 128 + 208 + 24 = 360, below title and leader. Row 0 shows
        // _athletes[1], since the leader has entry 0: five athletes make four rows, and Math.Max
        // gives 0 instead of -1 when there are none.
        RowList rows = new()
        {
            Place = Place.Fill(0, TitleHeight + LeaderHeight + 24, 0, FootHeight),
            Make = static _ => new ListRow(default) { Height = RowHeight },
            Fill = (row, index) => Fill((ListRow)row, _athletes[index + 1]),
            BottomPadding = 56,
            Count = Math.Max(0, _athletes.Length - 1),
        };
        Place = Place.Fill();
        Behaviours = [new BackAction(close)];
        Children =
        [
            new SectionHeader(Texts.CardDetail_ProjectedRankingTitle(projection.Week, position), new IconButton(MaterialIconKind.Close) { Press = close }) { Height = TitleHeight },
            rows,
            new ListEnd(FootHeight),
            new FootButtons(new Button(Texts.CardDetail_ProjRanking_BuyBtn(position), ButtonKind.Primary, ButtonSize.Main) { Press = () => services.Ways.GoToPacks(card.Team, card.Position) }),
        ];
        // Without this check an empty ranking would fail on the index.
        if (_athletes.Length > 0)
            Children.Add(MakeLeader(_athletes[0]));
    }

    private static Box MakeLeader((PlayerInfoRank Rank, CardValue Card) leader) => new(Palette.Default_1, Panel.Radius)
    {
        Place = Place.Top(TitleHeight, LeaderHeight, ListRow.SideMargin),
        Children =
        [
            new Row
            {
                Place = Place.Fill(16, 0, 32, 0),
                Gap = 32,
                Children =
                [
                    leader.Card.GetPortrait(LeaderPortrait),
                    new Column { Grow = 1, Gap = 24, Children = [new LocalizedText(TextData.Literal(leader.Card.LastName), TextStyle.Title), new LocalizedText(About(leader.Card), TextStyle.Small, Palette.TextDiamond3)] },
                    new LocalizedText(PointsOf(leader.Rank), TextStyle.Score),
                ],
            },
        ],
    };

    /// <summary>
    /// Sets title, detail, picture and right side on each call, so a row that is filled again keeps
    /// nothing of an earlier athlete. The place comes from the rank and not from the index, so an
    /// athlete dropped for want of a card can leave a gap in the numbers.
    /// </summary>
    private void Fill(ListRow row, (PlayerInfoRank Rank, CardValue Card) athlete)
    {
        row.Title = TextData.Literal(athlete.Card.Name);
        row.Detail = About(athlete.Card);
        row.Picture = new Row
        {
            Children = [new Element { Width = PlaceWidth, Children = [new LocalizedText(PlaceOf(athlete.Rank), TextStyle.Number, Palette.TextDiamond3) { Place = Place.Left() }] }, athlete.Card.GetPortrait(Portrait)],
        };
        LocalizedText points = new(PointsOf(athlete.Rank), TextStyle.Head);
        row.Right = _services.Store.IsCardWithAthleteIdOwned(athlete.Card.ZarnId) ? [new Icon(MaterialIconKind.Cards, Palette.TextDiamond3, 40), points] : [points];
    }

    /// <summary>A place, such as "2", or "T2" if several share it.</summary>
    private static TextData PlaceOf(PlayerInfoRank rank) => TextData.Literal(rank.IsShared ? $"T{rank.FantasyPointRanking}" : $"{rank.FantasyPointRanking}");

    private static TextData PointsOf(PlayerInfoRank rank) => NumberLocalizationHelper.FormatNumber(rank.FantasyPointPPR, 1);

    /// <summary>
    /// A team that can't be found leaves just the number, such as "#12", without the separator.
    /// </summary>
    private static TextData About(CardValue card) => TextData.Literal(TeamsDatas.GetTeamDataById(card.Team) is { } team ? $"#{card.Number} · {team.FullName}" : $"#{card.Number}");
}
