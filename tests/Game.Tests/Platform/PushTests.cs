/*
 * Checks how PushNotificationsManager registers a device, asks for permission and delivers local
 * notices, and how a notice's payload is read. Where the library's behaviour matters, Begin puts a
 * manager over a PushLibrary, which counts the calls, keeps the registrations and answers when the
 * test says so. ComeIn and Minimise then play the player who arrives, leaves and returns, and
 * these are what set off a registration. The case about timed notices uses the universe's own
 * manager instead, whose notices appear as toasts.
 */
using Zarn.Game.Tests.Online;
using Zarn.Platform.Push;
using Zarn.Storage;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.Platform;

public sealed class PushTests
{
    [Fact]
    public void A_device_registers_when_the_player_comes_in_and_whenever_they_come_back()
    {
        using OnlinePlay play = new();
        // The first two reads give a blank, the third gives "token 3", so the manager has to ask
        // repeatedly.
        PushLibrary library = new() { TokenComesAt = 3 };
        PushNotificationsManager push = Begin(play, library);
        OnlinePlay.Minimise(true);
        OnlinePlay.Minimise(false);
        // Nobody has come in yet, so returning to the game must not even read the token.
        Assert.Equal(0, library.TokenReads);

        play.ComeIn();
        // A further request right after coming in. Together they must still lead to three reads
        // and one registration.
        Background.Observe(push.RegisterDeviceAsync());
        play.Until(() => !push.IsRegistering);

        PushRegistration registration = Assert.Single(library.Registrations);
        Assert.Equal((3, 961, "token 3"), (library.TokenReads, registration.ProductId, registration.Token));
        Assert.Equal($"{play.Online.ProfileId}", registration.ExternalAccounts["profile-id"]);
        library.Answer("device 1");
        // An empty id must not replace the one received before.
        library.Answer("");
        // The answers arrive on another thread, so the manager gets a step before its values are
        // checked.
        play.Step();
        Assert.Equal(("device 1", "token 3"), (push.FederatedId, push.Token));

        // Leaving registers nothing; only the return adds the second registration.
        OnlinePlay.Minimise(true);
        Assert.Single(library.Registrations);
        OnlinePlay.Minimise(false);
        Assert.Equal(2, library.Registrations.Count);
        // Neither the token nor the device's id may appear in the log.
        Assert.DoesNotContain(play.Log.Entries, entry => entry.Message.Contains("token 3", StringComparison.Ordinal) || entry.Message.Contains("device 1", StringComparison.Ordinal));
    }

    [Fact]
    public void A_token_that_never_comes_is_given_up_and_so_is_everything_when_the_player_leaves()
    {
        using OnlinePlay play = new();
        PushLibrary library = new() { TokenComesAt = int.MaxValue };
        PushNotificationsManager push = Begin(play, library);
        play.ComeIn();
        // Time passes in single seconds so that the manager can go on asking in between. After 19
        // it is still trying, and the twentieth ends it with one warning.
        for (int second = 0; second < 19; second++)
            play.Pass(TimeSpan.FromSeconds(1));
        Assert.True(push.IsRegistering);
        play.Pass(TimeSpan.FromSeconds(1));
        play.Until(() => !push.IsRegistering);
        Assert.Equal(1, Warnings());

        OnlinePlay.Minimise(true);
        OnlinePlay.Minimise(false);
        // Giving up holds for one attempt only: the return begins another, which Shutdown then
        // breaks off.
        Assert.True(push.IsRegistering);
        push.Shutdown();
        play.Until(() => !push.IsRegistering);
        // Leaving is no failure.
        Assert.Equal(1, Warnings());

        // From now on the first read would give a token. That there is still no registration shows
        // that the manager no longer reacts to the player's return.
        library.TokenComesAt = 0;
        OnlinePlay.Minimise(true);
        OnlinePlay.Minimise(false);
        Assert.False(push.RequestPermission() || push.IsRegistering);
        Assert.Empty(library.Registrations);

        int Warnings() => play.Log.Entries.Count(static entry => entry.Level == LogLevel.Warning && entry.Message.Contains("push notification token", StringComparison.Ordinal));
    }

    [Fact]
    public void A_player_is_asked_once_on_a_device_whoever_plays_there()
    {
        using OnlinePlay play = new();
        PushLibrary library = new() { IsAllowed = false };
        PushNotificationsManager push = Begin(play, library);

        Assert.False(push.RequestPermission());
        // The memory of having asked must not depend on this storage, or the next player would be
        // asked again.
        LiteLocalStorageManager.Clear();
        library.IsAllowed = true;
        Assert.True(push.RequestPermission());

        Assert.Equal(1, library.Questions);
    }

    [Fact]
    public void A_notice_comes_on_time_and_returns_its_payload_when_pressed()
    {
        using OnlinePlay play = new();
        PushNotificationsManager push = play.Universe.Platform.Push;
        List<ReceivedNotification> pressed = [];
        push.PushNotificationClicked = pressed.Add;
        play.ComeIn();
        // The library's interface takes whole seconds. Nothing may show at 89, and the notice is
        // expected from 90 on.
        push.SendLocalNotifications("Come back!", "We missed you", TimeSpan.FromSeconds(90.7), "{}");
        push.SendLocalNotifications("Too late", "", TimeSpan.FromSeconds(95));

        play.Pass(TimeSpan.FromSeconds(89));
        play.Step();
        Assert.Empty(OverlayHost.Current.FindAll<Toast>());
        play.Pass(TimeSpan.FromSeconds(1));
        play.Until(() => OverlayHost.Current.FindAll<Toast>().Any());
        OverlayHost.Current.Find<Toast>()!.Click();
        play.Step();
        Assert.Equal("{}", Assert.Single(pressed).Payload);

        // A player who has returned gets no more notifications.
        OnlinePlay.Minimise(true);
        OnlinePlay.Minimise(false);
        // The second notice was due at 95 seconds and about 90 have gone, so this goes well past
        // its time.
        play.Pass(TimeSpan.FromSeconds(10));
        play.Step();
        Assert.DoesNotContain(OverlayHost.Current.FindAll<Toast>(), static toast => toast.Find<LocalizedText>()!.Text == "Too late");
    }

    /// <summary>
    /// Reading stops at the first value of the wrong kind and keeps what came before: in the third
    /// row the id 7 stays, the link 5 is no text, and the type remains 0 although it is a valid 2.
    /// Unknown fields are skipped, and anything but an object gives the defaults.
    /// </summary>
    [Theory]
    [InlineData("", 0, null, 0)]
    [InlineData("""{"id":7,"link":"shop","type":2,"more":[]}""", 7, "shop", 2)]
    [InlineData("""{"id":7,"link":5,"type":2}""", 7, null, 0)]
    [InlineData("[7]", 0, null, 0)]
    [InlineData("shop", 0, null, 0)]
    public void The_payload_of_a_notice_is_read_as_far_as_possible(string payload, int id, string? link, int type) =>
        Assert.Equal(new LocalNotificationData(id, link, type), LocalNotificationData.Read(payload));

    /// <summary>
    /// The manager joins the online services before Init, and so before the player comes in.
    /// </summary>
    private static PushNotificationsManager Begin(OnlinePlay play, PushLibrary library)
    {
        PushNotificationsManager push = play.Online.Add(new PushNotificationsManager(play.Online, library));
        push.Init();
        return push;
    }

    /// <summary>A library whose answers the test decides.</summary>
    private sealed class PushLibrary : IPushLibrary
    {
        /// <summary>
        /// Set by Initialize; Answer can only be used after that.
        /// </summary>
        private INotificationEvents? _events;

        public bool IsAllowed { get; set; } = true;

        /// <summary>How often the token has to be requested before it is there.</summary>
        public int TokenComesAt { get; set; }

        public int TokenReads { get; private set; }

        public int Questions { get; private set; }

        public List<PushRegistration> Registrations { get; } = [];

        /// <summary>
        /// Calls back from a pool thread, but waits for it, so the callback has run when this
        /// returns and its exception would fail the test.
        /// </summary>
        public void Answer(string federatedId) => Task.Run(() => _events!.OnRegistrationFinished(new PushRegistrationAnswer(federatedId, "", ""))).Wait();

        public void Initialize(INotificationEvents events) => _events = events;

        /// <summary>
        /// This and the timeout below are checks: the manager has to pass exactly these values.
        /// </summary>
        public void EnableDebug(bool enabled) => Assert.False(enabled);

        public void SetTimeout(int seconds) => Assert.Equal(20, seconds);

        public void EnableNotificationsInForeground(bool enabled) { }

        public void EnableForegroundNotificationsCallback(bool enabled) { }

        public int ScheduleLocalNotificationWithSeconds(string title, string content, long seconds, string payload) => 1;

        public void ClearAllScheduledNotifications() { }

        public void CheckAppWasOpenedViaNotification() { }

        public bool CheckNotificationPermission() => IsAllowed;

        /// <summary>
        /// Only counts. The player's answer is given by the test through IsAllowed.
        /// </summary>
        public void RequestNotificationPermission() => Questions++;

        public void RegisterForRemoteNotifications() { }

        /// <summary>
        /// Counts first and compares afterwards, so with 3 the third call succeeds. Until then it
        /// returns a space, which the manager must not take for a token.
        /// </summary>
        public string GetToken() => ++TokenReads >= TokenComesAt ? $"token {TokenReads}" : " ";

        public void RegisterForTavrishNotifications(PushRegistration registration) => Registrations.Add(registration);

        public void Dispose() { }
    }
}
