using Zarn.Engine.Motion;
using Zarn.EventScreens;
using Zarn.Store;
using Zarn.Store.Offers;

namespace Zarn.Ftue.Camp;

/// <summary>All lessons in a row. The player chooses one, or goes.</summary>
internal sealed class TrainingCampPanel : Page<Drill>
{
    private const float Gap = 24;

    private readonly EventScreenServices _services;
    private readonly IReadOnlyList<Drill> _drills;
    private readonly Column _list = new() { Gap = Gap, Padding = new Insets(ListRow.SideMargin, Gap, ListRow.SideMargin, 2 * Gap) };

    public TrainingCampPanel(EventScreenServices services, IReadOnlyList<Drill> drills)
    {
        (_services, _drills) = (services, drills);
        Children = [new ScreenBar(Texts.Profile_TrainingCamp, Close), new ScrollView { Place = Place.Fill(0, ScreenBar.BarHeight, 0, 0), Content = _list }];
        Follow(services.Store.Offers, _ => Refresh());
        Follow(services.Store.PlayerCurrencies, _ => Refresh());
    }

    /// <summary>What a lesson pays is known later than that there is one.</summary>
    private void Refresh()
    {
        TrainingCamp camp = new(_services.FirstRewards, _drills);
        _list.Children = [.. _drills.Select(drill => new FtueEventPanel(drill, camp.GetState(drill), camp.GetReward(drill) is { } reward ? _services.PrizesOf(reward) : []) { Press = () => Answer(drill) })];
    }
}
