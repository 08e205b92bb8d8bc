/*
 * Shows a panel for each lesson and answers with the one pressed. The list is filled after the
 * rewards are fetched, and built again when the store's offers or currencies change. Both paths
 * end in Show.
 */
using Zarn.Engine.Motion;
using Zarn.EventScreens;
using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Offers;

namespace Zarn.Ftue.Camp;

/// <summary>The list of all lessons. Returns the one that the player chooses, or null when he leaves.</summary>
internal sealed class TrainingCampPanel : Page<Drill>
{
    private const float Gap = 24;

    private readonly EventScreenServices _services;
    private readonly IReadOnlyList<Drill> _drills;
    private readonly Column _list = new() { Gap = Gap, Padding = new Insets(ListRow.SideMargin, Gap, ListRow.SideMargin, 2 * Gap) };
    private readonly Fetched<TrainingCamp> _camp;

    public TrainingCampPanel(EventScreenServices services, IReadOnlyList<Drill> drills)
    {
        (_services, _drills) = (services, drills);
        _camp = new Fetched<TrainingCamp>(Fetch, Show)
        {
            Place = Place.Fill(0, ScreenBar.BarHeight, 0, 0),
            Content = new ScrollView { Place = Place.Fill(), Content = _list },
        };
        Children = [new ScreenBar(Texts.Profile_TrainingCamp, Close), _camp];
        Follow(services.Store.Offers, _ => ShowKnown());
        Follow(services.Store.PlayerCurrencies, _ => ShowKnown());
    }

    /// <summary>
    /// Cheap to make on each read: it only wraps the rewards manager and the lessons, and asks the
    /// manager anew at each question.
    /// </summary>
    private TrainingCamp Camp => new(_services.FirstRewards, _drills);

    private async Task<OnlineAsyncResult<TrainingCamp>> Fetch(CancellationToken cancellationToken)
    {
        OnlineAsyncResult fetched = await _services.FirstRewards.Fetch(cancellationToken);
        return fetched.Failed ? fetched.Error : Camp;
    }

    /// <summary>
    /// Offers or currencies may change before the rewards are known. Drawing then would show
    /// finished lessons as not done.
    /// </summary>
    private void ShowKnown()
    {
        if (!_services.FirstRewards.IsKnown)
            return;
        Show(Camp);
        _camp.ShowKnown(true);
    }

    /// <summary>
    /// Builds all panels again, because one taken reward changes others too: once lesson 1 is done,
    /// lesson 2 can become the next.
    /// </summary>
    private void Show(TrainingCamp camp) =>
        _list.Children = [.. _drills.Select(drill => new FtueEventPanel(drill, camp.GetState(drill), camp.GetReward(drill) is { } reward ? _services.PrizesOf(reward) : []) { Press = () => Answer(drill) })];
}
