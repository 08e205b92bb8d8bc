/*
 * Shows the odds of one pack as a column of groups, which the constructor adds from top to bottom:
 * rarities, tiers, best athletes and positions. Each group has its own condition, so a pack
 * without odds can still show positions counted from its dynamic items. Count and Share give the
 * positions in the same form, one as numbers and one as percentages, so MakePositions can lay out
 * either. The links in the headings open the shop's help page.
 */
using Material.Icons;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Offers;
using Zarn.UI.Football;
using Zarn.UI.Overlays;
using Zarn.UI.Pictures;

namespace Zarn.Shop.Details;

/// <summary>The sheet with all odds of a pack: rarities, tiers, positions, and the best athletes in it.</summary>
internal sealed class PackProbabilities(ShopServices shop, StoreOffer pack) : Sheet(Texts.Odds_Title, new OddsColumn(shop, pack))
{
    /// <summary>The groups of odds. Groups without data are left out.</summary>
    private sealed class OddsColumn : Column
    {
        private const float AthleteSize = 88;
        private const int AthletesAcross = 3;

        public OddsColumn(ShopServices shop, StoreOffer pack)
        {
            // An empty bundle stands in for missing odds, so that the conditions below can read
            // its lists without checking for null.
            ProbabilityBundle odds = pack.BundleData.Probabilities ?? new ProbabilityBundle();
            // Athletes are looked up only if some draw is limited to the top three. The teams are
            // reversed so that the home team comes first. If TopAthletes gives three for each
            // team, each team fills one row of the grid.
            CardValue[] best = odds.Draws.Any(static draw => draw.PlayerFantasyType == PlayerFantasyType.top3) ? [.. pack.Teams.Reverse().SelectMany(shop.TopAthletes)] : [];
            Padding = new Insets(0, 16, 0, 56);
            Gap = 80;
            // Rarities are repeated here only for packs with draws. Without draws,
            // PackDetailsPanel already shows them on its own sheet.
            if (odds is { Draws.Count: > 0, Rarities: { } rarities })
                Children.Add(new RarityOdds(rarities) { Padding = new Insets(ListRow.SideMargin, 0) });
            if (odds.Cards.Count > 0)
            {
                Column tiers = new() { Gap = 24, Padding = new Insets(ListRow.SideMargin, 0), Children = [new TierTable(odds), new LocalizedText(Texts.Odds_LeftOut, TextStyle.Small, Palette.TextDiamond3)] };
                Children.Add(Group(new SectionHeader(Texts.Odds_Tiers, MakeLink(Texts.Odds_WhatIsATier, shop)), tiers));
            }
            if (best.Length > 0)
                Children.Add(MakeAthletes(best, pack, shop));
            // A newcomer's first pack has a fixed number of cards for each position, so that they can fill a line-up. It shows numbers, not shares.
            (CardPosition, TextData)[] positions = [.. pack.IsFTUEOffer ? Count(pack) : odds.Positions is { } shares ? Share(shares) : []];
            // The list can be empty for either kind of pack, and then the heading is left out too.
            if (positions.Length > 0)
                Children.Add(Group(new SectionHeader(Texts.Odds_Positions), MakePositions(positions), gap: 36));
        }

        private static Column Group(Element title, Element content, float gap = 16) => new() { Gap = gap, Children = [title, content] };

        /// <summary>
        /// The address of the help page is asked for when the link is pressed, not when the sheet
        /// is built.
        /// </summary>
        private static Link MakeLink(TextData text, ShopServices shop) => new(text, MaterialIconKind.OpenInNew) { Press = () => Browser.Open(shop.HelpPage()) };

        private static Column MakeAthletes(CardValue[] athletes, StoreOffer pack, ShopServices shop)
        {
            // The title grows to fill the row, which keeps the link at the right edge whether or
            // not the note about both teams is added.
            Row title = new() { Gap = 20, Across = Align.End, Grow = 1, Children = [new LocalizedText(Texts.Odds_TopAthletes, TextStyle.Head)] };
            if (pack.Teams.Count > 1)
                title.Children.Add(new LocalizedText(Texts.Odds_FromBothTeams, TextStyle.Small, Palette.TextDiamond3));
            return Group(
                new Row { Padding = new Insets(ListRow.SideMargin, 0), Gap = 20, Children = [title, MakeLink(Texts.Odds_WhoAreThey, shop)] },
                // The pack lists the visiting team of its game first, whose athletes wear the road jersey.
                new Grid { Columns = AthletesAcross, Gap = 24, RowGap = 32, Padding = new Insets(ListRow.SideMargin, 0), Children = [.. athletes.Select(athlete => MakeAthlete(athlete, pack.Teams.Count > 1 && athlete.Team == pack.Teams[0]))] });
        }

        /// <summary>
        /// If the team is unknown, the headshot is never told whom to show, because the kit needs
        /// the team's look. The name and position still appear, without an abbreviation.
        /// </summary>
        private static Row MakeAthlete(CardValue athlete, bool isOnTheRoad)
        {
            TeamData? team = TeamsDatas.GetTeamDataById(athlete.Team);
            Headshot picture = new(AthleteSize);
            if (team is not null)
                picture.Show(athlete.ZarnId, new Kit(team.Look, isOnTheRoad), athlete.Number, CardFaces.GetPose(athlete.Position));
            return new Row
            {
                Gap = 20,
                Children =
                [
                    picture,
                    new Column
                    {
                        Gap = 18,
                        Grow = 1,
                        Children =
                        [
                            new LocalizedText(TextData.Literal(athlete.LastName), TextStyle.Label),
                            new LocalizedText(TextData.Literal($"{athlete.Position} · {team?.TeamAbbreviation}"), TextStyle.Small, Palette.TextDiamond3),
                        ],
                    },
                ],
            };
        }

        /// <summary>
        /// Adds up the draws for each position: one QB, two WR and another WR give 1× for QB and 3×
        /// for WR. Draws without a fixed position are left out, and the order is that of the enum
        /// values.
        /// </summary>
        private static IEnumerable<(CardPosition, TextData)> Count(StoreOffer pack) =>
            from draw in pack.DynamicItems
            group (int)draw.IterationCount by draw.Position into position
            where position.Key != CardPosition.None
            orderby position.Key
            select (position.Key, Texts.Shop_Times(position.Sum()));

        /// <summary>
        /// Keeps the order written here and drops positions that can't occur. A share of 0.25
        /// becomes "25%" and 0.004 becomes "0.4%". Each is rounded on its own, so the figures need
        /// not add up to exactly 100.
        /// </summary>
        private static IEnumerable<(CardPosition, TextData)> Share(PositionBundle positions)
        {
            (CardPosition Position, float Share)[] all =
                [(CardPosition.QB, positions.QB), (CardPosition.RB, positions.RB), (CardPosition.WR, positions.WR), (CardPosition.TE, positions.TE), (CardPosition.K, positions.K)];
            return all.Where(static one => one.Share > 0).Select(static one => (one.Position, OddsTexts.Percent(one.Share)));
        }

        private static Row MakePositions(IEnumerable<(CardPosition, TextData)> positions)
        {
            Row row = new() { Padding = new Insets(ListRow.SideMargin, 0) };
            foreach ((CardPosition position, TextData number) in positions)
            {
                // Growing gaps between the figures spread them over the width, with the first at
                // the left margin and the last at the right. Five figures get four gaps; a single
                // one gets none and stays at the left.
                if (row.Children.Count > 0)
                    row.Children.Add(new Element { Grow = 1 });
                row.Children.Add(new Figure(number, CardLocalizationHelper.GetShortPosition(position)));
            }
            return row;
        }
    }
}
