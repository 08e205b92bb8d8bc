/*
 * Checks when a notification stops being new, both in the number on the bell (News) and in the
 * read marks (IsRead). Follow opens the sheet from the header and clicks a row, while Kinds
 * supplies notifications that a test can exchange.
 */
using Material.Icons;
using Zarn.Results.Notifications;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.Results;

/// <summary>Which notifications behind the bell count as read.</summary>
public sealed class NotificationPanelTests : IDisposable
{
    private readonly ClientStage _client = new();
    private readonly Kinds _kinds = new();
    private readonly Bell _notifications;
    private readonly CurrencyDisplay _header = new(new Purse(), new Signposts());

    public NotificationPanelTests()
    {
        LocalizationDB.Init(LanguageID.English);
        _notifications = new Bell(Guid.NewGuid(), _kinds);
        _header.Add(new NotificationBell(_notifications));
        _client.Stage.Root.Children.Add(_header);
        _client.Run(0.1);
    }

    public void Dispose() => _client.Dispose();

    [Fact]
    public void A_followed_notification_stays_new_until_it_is_dealt_with_but_a_web_page_counts_as_read()
    {
        Assert.Equal(3, _header.News);

        Follow("week");
        // Opening the sheet has made the other two read, but not the one that was followed.
        Assert.Equal(["week"], New());
        Assert.Equal(1, _header.News);

        // The read mark is kept under RememberedAs, so the survey is new again under another name
        // although its title is the same.
        _kinds.All = [Of("survey") with { RememberedAs = "HasWebSurveyBeenRead2", LeadsOut = true }, Of("week")];
        Follow("survey");
        Assert.Equal(["survey", "week"], New());
        // The sheet stays open behind a web page, and its notifications become read only when it
        // closes.
        OverlayHost.Current.Find<Sheet>()!.Close();
        Assert.Empty(New());
    }

    private IEnumerable<string> New() => _notifications.Value.Where(one => !_notifications.IsRead(one)).Select(static one => (string)one.Key);

    private void Follow(string title)
    {
        // The bell was added to the header last, so its button is the last one.
        _header.FindAll<IconButton>().Last().Press!();
        _client.Run(1);
        // The number disappears as soon as the sheet is open, even while IsRead is still false.
        Assert.Equal(0, _header.News);
        OverlayHost.Current.FindAll<ListRow>().Single(row => row.Title == TextData.Literal(title)).Click();
        _client.Run(1);
    }

    private static Notification Of(string title) =>
        new(title, TextData.Literal("kind"), TextData.Literal(title), static () => new NotificationIcon(MaterialIconKind.Gift)) { LeadsTo = static () => { } };

    private sealed class Kinds : NotificationHandlerBase
    {
        public IReadOnlyList<Notification> All { get; set; } = [Of("survey") with { RememberedAs = "HasWebSurveyBeenRead" }, Of("week"), Of("support")];

        public override IEnumerable<Notification> GetAssociatedNotifications() => All;
    }
}
