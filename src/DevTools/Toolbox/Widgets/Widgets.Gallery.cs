using Zarn.EventScreens;
using Zarn.Events;
using Zarn.Gallery;
using Zarn.SportsData;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>Small things that no screen has a place for yet.</summary>
internal sealed class WidgetPictures : IPictures
{
    public IEnumerable<Picture> All => [new("toolbox-widgets", Widgets) { AlsoLight = true }];

    private static Column Widgets()
    {
        AdsTvBreak sponsored = new();
        sponsored.ShowSponsoredTvBreak(true, logo: null);
        LineupPlayer[] slots = [.. EventWeekend.Cards.Take(2).Select(static card => new LineupPlayer { CardValue = card })];
        return new Column
        {
            Place = Place.Top(40),
            Padding = new Insets(ListRow.SideMargin, 0),
            Gap = 40,
            Children =
            [
                sponsored,
                new EventLineUpSummary(TeamsDatas.GetTeamDataById(TeamId.GB)!, TeamsDatas.GetTeamDataById(TeamId.NYJ)!),
                new PlayerScoreNotificationElement(TextData.Literal("22-yard catch"), 4.2f),
                new SelectablePlayerCard(slots[0], 8400, static _ => { }) { IsSelected = true },
                new SelectablePlayerCard(slots[1], 7900, static _ => { }),
            ],
        };
    }
}
