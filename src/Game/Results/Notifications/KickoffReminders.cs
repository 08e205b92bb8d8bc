using Material.Icons;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Panels;
using Zarn.GameCenter;
using Zarn.GameCenter.Games;
using Zarn.Online;
using Zarn.Online.Tracking;
using Zarn.Storage;
using Zarn.UI.Lineups;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.Results.Notifications;

/// <summary>
/// Reminds the player of the kick-offs of their events, a while before and again at the kick-off, whatever page is open. The reminders are
/// calculated from the present line-ups and the league's clock, so nothing has to be cancelled when either changes.
/// </summary>
/// <param name="events">The player's events.</param>
/// <param name="clock">The league's time, which may jump over hours.</param>
/// <param name="ways">Opens the game.</param>
/// <param name="heard">The reminders that the player has had.</param>
/// <param name="version">The game's version, for analytics.</param>
public sealed class KickoffReminders(IEventManager events, ServerTimeManager clock, IEventDestinations ways, HeardKickoffs heard, string version) : Behaviour
{
    /// <summary>How long to wait after the menu has opened, so that the player sees that first.</summary>
    private static readonly TimeSpan _firstLook = TimeSpan.FromSeconds(2);

    private static readonly TimeSpan _timeToCheckLineup = TimeSpan.FromMinutes(15);

    /// <summary>How long after a kick-off its reminder may still come.</summary>
    private static readonly TimeSpan _justNow = TimeSpan.FromMinutes(1);

    private CancellationTokenSource? _waiting;
    private bool _isAboutToRemind;

    protected override void OnEnabled()
    {
        if (_waiting is null)
            After(_firstLook, Begin);
    }

    protected override void OnDestroyed()
    {
        if (_waiting is null)
            return;
        events.AvailableEvents.Changed -= RemindSoon;
        events.OnRegisterLineupFinished -= Skip;
        clock.OnServerTimeUpdated -= RemindSoon;
        Presence.OnPlatformStateChanged -= OnPresence;
        _waiting.Cancel();
    }

    private void Begin()
    {
        // Also says that it has begun. While the window is minimised, nothing else would.
        _waiting = new CancellationTokenSource();
        events.AvailableEvents.Changed += RemindSoon;
        events.OnRegisterLineupFinished += Skip;
        clock.OnServerTimeUpdated += RemindSoon;
        Presence.OnPlatformStateChanged += OnPresence;
        Remind();
    }

    private void OnPresence(PlatformState state) => RemindSoon();

    /// <summary>Shows the reminders that are due, and waits for the next one.</summary>
    private void Remind()
    {
        _isAboutToRemind = false;
        // Nobody would see it. Who comes back hears of it a moment later, when it is known again which games are on.
        if (!Presence.IsRunning)
            return;
        DateTime now = TimeUtils.ServerTime();
        KickoffReminder[] open = [.. GetOpen(now)];
        KickoffReminder[] due = [.. open.Where(reminder => reminder.From <= now)];
        if (due.Length > 0 && IsAtGreatMoment())
        {
            // A game that has just begun, or begins meanwhile, is announced afterwards.
            RemindIn(_firstLook);
            return;
        }
        heard.ToldUntil = now;
        heard.Told.UnionWith(due);
        // With notifications switched off, reminders count as shown, so that they don't come later. Events with the same kick-off share one reminder.
        if (GameplaySettingsManager.EventNotifications.IsOn)
        {
            foreach (KickoffReminder reminder in due.DistinctBy(static one => (one.From, one.Until)).Where(one => !IsWatched(one)))
                Show(reminder, now);
        }
        RemindIn(open.Where(reminder => reminder.From > now).Min(static reminder => (DateTime?)reminder.From) - now);
    }

    /// <summary>
    /// Calls <see cref="Remind"/> after a moment, because several changes often come together, and a saved line-up has its own toast first.
    /// </summary>
    private void RemindSoon()
    {
        // Keeps the first time: during a game there are changes all the time, which would postpone it for ever.
        if (_isAboutToRemind)
            return;
        _isAboutToRemind = true;
        RemindIn(_firstLook);
    }

    private void RemindIn(TimeSpan? wait)
    {
        _waiting?.Cancel();
        _waiting = new CancellationTokenSource();
        if (wait is { } time)
            Background.Observe(Wait(time, _waiting.Token));

        async Task Wait(TimeSpan time, CancellationToken cancelled)
        {
            await Time.Pass(time, cancelled);
            Remind();
        }
    }

    /// <summary>Counts the reminders that are due as shown, because a player who has just saved a line-up needn't be told to check it.</summary>
    private void Skip()
    {
        DateTime now = TimeUtils.ServerTime();
        heard.Told.UnionWith(GetOpen(now).Where(reminder => reminder.From <= now));
    }

    private IEnumerable<KickoffReminder> GetOpen(DateTime now) =>
        events.AvailableEvents.Value.SelectMany(RemindersOf).Where(reminder => (reminder.Until > now || IsMissed(reminder)) && !heard.Told.Contains(reminder));

    /// <summary>
    /// Whether the player is looking at rewards or packs, or at the winner of a game that has just ended. While he waits for the network or for an
    /// answer, as before the rewards of a new level, he couldn't press a reminder anyway.
    /// </summary>
    private static bool IsAtGreatMoment() => Pages.Allow < Disturbance.Toast || !OverlayHost.ShowsToasts || OverlayHost.Current.Waiting.Children.Count > 0;

    /// <summary>Whether the game has begun while there were no reminders, and is still live.</summary>
    private bool IsMissed(KickoffReminder reminder) =>
        !reminder.IsBefore && reminder.From > heard.ToldUntil && events.GetEventFromId(reminder.EventId)?.EventStatus == EventStatus.Live;

    /// <summary>Whether the player is already watching a game with this kick-off.</summary>
    private static bool IsWatched(KickoffReminder reminder) =>
        Stage.Current.Root.FindAll<GameCenterPage>(withHidden: true).Any(page => page.WatchedEvent.Event.ScheduleList.Any(game => game.GameTimeUTC == GetKickoff(reminder)));

    private static DateTime GetKickoff(KickoffReminder reminder) => reminder.IsBefore ? reminder.Until : reminder.From;

    private static IEnumerable<KickoffReminder> RemindersOf(ZarnEvent zarnEvent)
    {
        if (zarnEvent is not { Lineup: not null } || zarnEvent.GetNextGameSchedule()?.GameTimeUTC is not { } kickoff)
            yield break;
        yield return new KickoffReminder(zarnEvent.Id, kickoff - _timeToCheckLineup, kickoff, IsBefore: true);
        yield return new KickoffReminder(zarnEvent.Id, kickoff, kickoff + _justNow, IsBefore: false);
    }

    private void Show(KickoffReminder reminder, DateTime now)
    {
        bool isBefore = reminder.IsBefore;
        KickoffScene? scene = isBefore ? null : MakeScene(reminder.From);
        TextData title = isBefore ? GetCountdown(reminder.Until - now) : Texts.Notification_GameLiveNowTitle;
        new Toast(title, isBefore ? Texts.Notification_GameLiveSoonContent : Texts.Notification_GameLiveNowContent)
        {
            Picture = scene is null ? new Icon(MaterialIconKind.Stadium, Palette.TextDiamond2, 56) : null,
            Scene = scene,
            // Beside a live game a whistle would belong to that game.
            Signal = scene is null || IsGameInSight() ? Sfx.Toast : Sfx.Kickoff,
            Press = () =>
            {
                TrackingEvents.SendPushNotificationFollowUpEvent(version, $"Loyalty_{title}");
                if (!isBefore && FindAt(reminder.From) is [var begun])
                    ways.GoToGame(begun);
                else
                    ways.GoToMyEvents();
            },
        }.Show();
    }

    private static TextData GetCountdown(TimeSpan left) =>
        left.TotalMinutes < 1 ? Texts.Notification_GameLiveVerySoonTitle : Texts.Notification_GameLiveSoonTitle((int)Math.Ceiling(left.TotalMinutes));

    /// <summary>The teams of the game; null for several games, and for a team that this version doesn't know.</summary>
    private KickoffScene? MakeScene(DateTime kickoff) =>
        FindAt(kickoff).SelectMany(static one => one.ScheduleList).Where(game => game.GameTimeUTC == kickoff).DistinctBy(static game => game.GameKey).ToArray() is [var game]
            && EventBands.GetTeams(game) is { } teams ? new KickoffScene(teams.Home, teams.Away) : null;

    private static bool IsGameInSight() => Stage.Current.Root.FindAll<Page>().Any(static page => page is GameCenterPage or FieldPage);

    /// <summary>The player's events with a game at this kick-off.</summary>
    private ZarnEvent[] FindAt(DateTime kickoff) =>
        [.. events.AvailableEvents.Value.Where(one => one.Lineup is not null && one.ScheduleList.Any(game => game.GameTimeUTC == kickoff))];
}
