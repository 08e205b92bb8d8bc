using Material.Icons;
using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.SportsData.Schedules;
using Zarn.UI.Fields;

namespace Zarn.EventScreens.Hub;

/// <summary>The player's events of one week that are over, the latest first. Its name opens the list of weeks.</summary>
internal sealed class PastWeek : Element
{
    private readonly WeekInfos? _week;
    private readonly EventHeadline _headline;
    private readonly HubPanels<PastEventPanel> _panels;
    private readonly MilestoneBanner _milestone;
    private readonly OldRewards _old;

    /// <param name="services">Where things are known.</param>
    /// <param name="weeks">All weeks that have begun, the latest first.</param>
    /// <param name="chosen">Which of them this is.</param>
    /// <param name="otherChosen">Told which of them the player wants to see.</param>
    /// <param name="upcoming">Leads to the events to register for.</param>
    public PastWeek(EventScreenServices services, IReadOnlyList<WeekInfos> weeks, int chosen, Action<int> otherChosen, Action upcoming)
    {
        _week = weeks.ElementAtOrDefault(chosen);
        DropdownCustom dropdown = new(TextStyle.Hero) { Grow = 1 };
        dropdown.AddOptions(weeks.Select(static week => new DropdownCustom.OptionData(week.NameText(), week.DatesText())));
        dropdown.SetValueWithoutNotify(chosen);
        dropdown.OnValueChanged += otherChosen;
        _headline = new EventHeadline(dropdown);
        _panels = new HubPanels<PastEventPanel>(one => new PastEventPanel(one, services, services.Destinations.OpenSummary));
        // Whoever comes from his first game looks for what it has brought here.
        _milestone = new MilestoneBanner(services, Milestone.FirstLiveEventCompleted);
        _old = new OldRewards(services);
        Place = Place.Fill();
        // Where nothing was played yet, the player looks for the week before.
        WeekInfos[] asked = [.. weeks.Skip(chosen).Take(2)];
        Children =
        [
            new EventList(services.Events, Show, _headline, [_milestone, _old, _panels],
                new EmptyState(MaterialIconKind.Stadium, Texts.EventIncentive_Past_Title, new Button(Texts.Events_SeeUpcoming, size: ButtonSize.Small) { Press = upcoming })
                {
                    Detail = Texts.EventIncentive_Past_SubTitle,
                }, asked)
            {
                KeepsHeadline = weeks.Count > 1,
                IsKnown = events => asked.Length > 0 && asked.All(week => events.Any(one => one.Week == new EventWeekData(week))),
            },
        ];
        Follow(services.Claims.PlayerClaims, _ => ShowRewards());
        // Packs are known by their offers, which come last.
        Follow(services.Store.Offers, _ => ShowRewards());
        Follow(services.Store.Tokens, _ => _milestone.Refresh());
    }

    private bool IsOfWeek(ZarnEvent zarnEvent) => _week is not null && zarnEvent.Week == new EventWeekData(_week);

    private bool Show(IReadOnlyList<ZarnEvent> events)
    {
        ZarnEvent[] played = [.. events.At(EventPanelLocation.Past).Where(IsOfWeek).OrderByDescending(static one => one.GetLastSchedule()?.GameTimeUTC)];
        _panels.Show(played);
        ShowRewards();
        _milestone.Refresh();
        return played.Length > 0 || _old.Active;
    }

    /// <summary>A screen has one orange button: the first reward that can be taken.</summary>
    private void ShowRewards()
    {
        _old.Refresh();
        int rewarded = 0;
        foreach (PastEventPanel panel in _panels.Panels)
            if (panel.ShowRewards(isFirst: rewarded == 0))
                rewarded++;
        _headline.Show(_panels.Panels.Count == 0 ? default : Texts.Events_Count(_panels.Panels.Count), rewarded == 0 ? default : Texts.Events_ToClaim(rewarded));
    }
}
