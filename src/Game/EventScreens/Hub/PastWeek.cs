using Material.Icons;
using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.SportsData.Schedules;
using Zarn.UI.Fields;

namespace Zarn.EventScreens.Hub;

/// <summary>The player's past events of one week, the latest first. The week's name opens a list of all weeks.</summary>
internal sealed class PastWeek : Element
{
    private readonly WeekInfos? _week;
    private readonly EventHeadline _headline;
    private readonly HubPanels<PastEventPanel> _panels;
    private readonly MilestoneBanner _milestone, _milestoneAlone;
    private readonly OldRewards _old;

    /// <param name="services">What the event screens need.</param>
    /// <param name="weeks">All weeks that have begun, the latest first.</param>
    /// <param name="chosen">The index of the week to show.</param>
    /// <param name="otherChosen">Called with the index of another week that the player chooses.</param>
    /// <param name="upcoming">Opens the list of upcoming events.</param>
    public PastWeek(EventScreenServices services, IReadOnlyList<WeekInfos> weeks, int chosen, Action<int> otherChosen, Action upcoming)
    {
        _week = weeks.ElementAtOrDefault(chosen);
        DropdownCustom dropdown = new(TextStyle.Hero) { Grow = 1 };
        dropdown.AddOptions(weeks.Select(static week => new DropdownCustom.OptionData(week.NameText(), week.DatesText())));
        dropdown.SetValueWithoutNotify(chosen);
        dropdown.OnValueChanged += otherChosen;
        _headline = new EventHeadline(dropdown);
        _panels = new HubPanels<PastEventPanel>(one => new PastEventPanel(one, services, services.Destinations.OpenSummary));
        // The pack for a first finished event is offered here, because players look for rewards here after their first game.
        _milestone = new MilestoneBanner(services, Milestone.FirstLiveEventCompleted);
        _milestoneAlone = new MilestoneBanner(services, Milestone.FirstLiveEventCompleted);
        _old = new OldRewards(services);
        EmptyState nothing = new(MaterialIconKind.Stadium, Texts.EventIncentive_Past_Title, new Button(Texts.Events_SeeUpcoming, size: ButtonSize.Small) { Press = upcoming })
        {
            Detail = Texts.EventIncentive_Past_SubTitle,
        };
        // The event may be older than the weeks that are listed, but the player still has a pack to take.
        nothing.Children.Add(new OffersAtFoot { Children = [_milestoneAlone] });
        Place = Place.Fill();
        // The week before is loaded too, in case nothing was played in this one yet.
        WeekInfos[] asked = [.. weeks.Skip(chosen).Take(2)];
        Children =
        [
            new EventList(services.Events, Show, _headline, [_milestone, _old, _panels], nothing, asked)
            {
                KeepsHeadline = weeks.Count > 1,
                IsKnown = events => asked.Length > 0 && asked.All(week => events.Any(one => one.Week == new EventWeekData(week))),
            },
        ];
        Follow(services.Claims.PlayerClaims, _ => ShowRewards());
        // A pack among the rewards can be named only once the offers are loaded.
        Follow(services.Store.Offers, _ => ShowRewards());
        Follow(services.Store.Tokens, _ => ShowMilestone());
        Follow(services.FirstSteps, _ => ShowMilestone());
    }

    private bool IsOfWeek(ZarnEvent zarnEvent) => _week is not null && zarnEvent.Week == new EventWeekData(_week);

    private bool Show(IReadOnlyList<ZarnEvent> events)
    {
        ZarnEvent[] played = [.. events.At(EventPanelLocation.Past).Where(IsOfWeek).OrderByDescending(static one => one.GetLastSchedule()?.GameTimeUTC)];
        _panels.Show(played);
        ShowRewards();
        ShowMilestone();
        return played.Length > 0 || _old.Active;
    }

    private void ShowMilestone()
    {
        _milestone.Refresh();
        _milestoneAlone.Refresh();
    }

    /// <summary>Updates the rewards. Only the first one that can be taken has an orange button, because a screen may have just one.</summary>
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
