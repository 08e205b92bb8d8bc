/*
 * Loads and shows the player's back-office parameters, messages and popups, and lets a developer
 * mark messages and change popup counters. ShowDebugUI first makes sure that the inbox and the
 * operatables belong to the signed-in profile, then draws the sections in turn. Buttons start
 * requests and hand them to Answer fields, which later passes draw. ReadPopups must run before
 * ShowPopups in a pass, because it fills the lists. Load tests the pictures in the background and
 * leaves their status in _pictures.
 */
using System.Globalization;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.DevTools.Toolbox.BackOffice.Inbox;
using Zarn.DevTools.Toolbox.BackOffice.Parameters;
using Zarn.LiveOps;
using Zarn.LiveOps.Popups;
using Zarn.Online;
using Zarn.Online.Parameters;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The back office's parameters, messages and popups for the player.</summary>
internal sealed class ImGuiFenwold : ImGuiBaseDebugWindow
{
    /// <summary>Whether the pictures of the popups can be loaded.</summary>
    private readonly Dictionary<string, LiveImageStatus> _pictures = [];

    private readonly Answer<Message> _marked = new();
    /// <summary>
    /// Not readonly, because a change of player replaces it and so drops the former player's
    /// messages.
    /// </summary>
    private Answer<Inbox> _inbox = new();
    private readonly Answer<Nothing> _parameters = new(), _popups = new(), _changed = new();

    /// <summary>The popup whose counter was last changed, and the message that was last marked.</summary>
    private PopupId? _changedPopup;
    private string? _markedMessage;

    // The content of the popups, and the list from which it was read. Each list is read once, so that a popup that can't be read is
    // logged only once.
    private object? _source;
    private IReadOnlyList<ZarnPopup<NewsAndOfferPopup>> _news = [];
    private IReadOnlyList<ZarnPopup<SurveyAndOfferPopup>> _surveys = [];
    private IReadOnlyList<ZarnPopup<HintAndTipsPopup>> _hints = [];

    /// <summary>The player to whom messages and parameters belong.</summary>
    private Guid _reader;

    private LiveOperatablesManager? _operatables;

    private static FenwoldMessageManager Messages => new(OnlineSDK.Instance);

    private static PopupManager Popups => World.LiveOps.Popups;

    public override string GetDebugName() => "Fenwold Parameters";

    /// <summary>
    /// Forgets the results for the pictures, so they are tested again when the window is next
    /// drawn.
    /// </summary>
    public override void OnDisable() => _pictures.Clear();

    protected override void ShowDebugUI()
    {
        // Throws when nobody is signed in, which ends the description here.
        _ = World;
        // A different profile Id means that another player has signed in. All three values change
        // together, or messages and parameters of the former player would stay on show.
        if (_operatables is null || _reader != OnlineSDK.Instance.ProfileId)
            (_reader, _inbox, _operatables) = (OnlineSDK.Instance.ProfileId, new(), new LiveOperatablesManager(OnlineSDK.Instance));
        Gui.Text("----------- Parameters -----------");
        if (Gui.Button("Load Parameters"))
            _parameters.Take(Nothing.Of(_operatables.RefreshAllAsync(CancellationToken.None)));
        _parameters.Show();
        Gui.Text("------------ Message Action -------------");
        if (Gui.Button("Get Messages"))
            _inbox.Take(GetMessages(Messages));
        _inbox.Show();
        Gui.Text("------------ New Messages -------------");
        ShowMessages(_inbox.Result?.Unread);
        Gui.Text("------------ Read Messages -------------");
        ShowMessages(_inbox.Result?.Read);
        Gui.Text("------------ Popups -------------");
        if (Gui.Button("Reload All Popups"))
        {
            _pictures.Clear();
            _popups.Take(Nothing.Of(Popups.ReadAgain()));
        }
        _popups.Show();
        Gui.Text("--- PreRegistrationGift ---");
        ZarnPopup<PopupReferential> gift = Popups.GetPreRegistrationGiftPopup();
        Gui.Text($"Enabled : {gift.IsEnabled}");
        // The gift's buttons depend on this feature switch, while those of the other popups depend
        // on their data's Enabled.
        if (World.Basics.Switches.GetFeatureSwitch(FeatureSwitch.OfflinePopups))
            ShowTogglePopupButtons(gift);
        ReadPopups(Popups);
        ShowPopups("--- NewsAndOffer ---", _news);
        ShowPopups("--- SurveyAndOffer ---", _surveys);
        ShowPopups("--- HintsAndTips ---", _hints);
        ShowParameters(_operatables);
    }

    private void ReadPopups(PopupManager popups)
    {
        // Compares references: the lists are rebuilt only when the manager holds another object,
        // not when the same one is changed in place.
        if (_source == popups.Popups.Value)
            return;
        _source = popups.Popups.Value;
        (_news, _surveys) = (popups.GetNewsAndOfferPopups(), popups.GetSurveyAndOfferPopups());
        // Asks once per hint type; OfType drops the nulls of types that have no popup.
        _hints = [.. Enum.GetValues<EHintType>().Select(popups.GetHintAndTipsPopup).OfType<ZarnPopup<HintAndTipsPopup>>()];
    }

    /// <summary>Shows the parameters below all buttons, which would move when the first answer comes.</summary>
    private static void ShowParameters(LiveOperatablesManager parameters)
    {
        if (parameters.Get<DemoOperatable>() is not { } demo)
            return;
        Gui.Text($"Demo Title: {demo.Title}");
        Gui.Text($"Demo Offer: {demo.Offer}");
        Gui.Text($"Demo Item: {demo.Item}");
        Gui.Text($"Demo Image: {demo.Image}");
    }

    /// <summary>
    /// Asks for the read messages only after the unread ones have come. If either request fails,
    /// its error is the whole answer, so an Inbox always holds both lists.
    /// </summary>
    private static async Task<OnlineAsyncResult<Inbox>> GetMessages(FenwoldMessageManager messages)
    {
        OnlineAsyncResult<TestMessage[]> unread = await messages.GetUnreadMessages(CancellationToken.None);
        if (unread.Failed)
            return unread.Error;
        OnlineAsyncResult<TestMessage[]> read = await messages.GetReadMessages(CancellationToken.None);
        return read.Failed ? read.Error : new Inbox(unread.Result, read.Result);
    }

    private void ShowMessages(TestMessage[]? messages)
    {
        // Null and an empty array both end here. After a failed request the text is "Nobody
        // knows", because "No messages" would claim more than is known.
        if (messages is not { Length: > 0 })
            Gui.Text(_inbox.HasFailed ? "Nobody knows" : "No messages");
        foreach (TestMessage message in messages ?? [])
        {
            using Scope id = Gui.Id($"{message.RefMessage.CampaignId}{message.RefMessage.Id}");
            if (!Gui.Header($"Title : {message.Title}"))
                continue;
            Gui.Text($"Content : {message.Body}");
            Gui.Text("Action : ");
            Gui.SameLine();
            if (Gui.Button(message.IsRead ? "Mark as unread" : "Mark as read"))
                Background.Observe(Mark(Messages, message));
            // The single answer is drawn beside the message marked last; after the reload that
            // message may be in the other list.
            if (message.RefMessage.Id != _markedMessage)
                continue;
            Gui.SameLine();
            _marked.Show();
        }
    }

    private async Task Mark(FenwoldMessageManager messages, TestMessage message)
    {
        Task<OnlineAsyncResult<Message>> marking =
            message.IsRead ? messages.MarkMessageAsUnread(message.RefMessage, CancellationToken.None) : messages.MarkMessageAsRead(message.RefMessage, CancellationToken.None);
        _markedMessage = message.RefMessage.Id;
        _marked.Take(marking);
        // Fetching before the change is done could bring back the old state. The result isn't
        // checked, so the lists are also fetched after a reported failure.
        await marking;
        _inbox.Take(GetMessages(messages));
    }

    private void ShowPopups<T>(string title, IEnumerable<ZarnPopup<T>> popups) where T : PopupReferential
    {
        Gui.Text(title);
        foreach (ZarnPopup<T> popup in popups)
            using (Gui.Id($"{popup.Id.CampaignId}{popup.Id.Id}"))
                ShowPopup(popup);
    }

    private void ShowPopup<T>(ZarnPopup<T> popup) where T : PopupReferential
    {
        HintAndTipsPopup? hint = popup.Data as HintAndTipsPopup;
        Gui.Text($"Id={popup.Id.Id}, Enabled={popup.IsEnabled}{(hint is null ? "" : $", Context={hint.HintType}")}");
        Gui.Text($"DisplayCount={popup.DisplayCount}, FatigueCount={popup.FatigueCount}, FatigueSeconds={popup.FatigueSeconds}, RefreshTime={popup.RefreshTime}");
        if (popup.Data is not { } data)
            return;
        Gui.Text($"Title={data.Title.GetTextData()}, Body={data.Body.GetTextData()}");
        if (data is SurveyAndOfferPopup survey)
            Gui.Text($"AcceptText={survey.AcceptButtonText.GetTextData()}, CloseText={survey.CloseButtonText.GetTextData()}");
        if (hint is null)
            Gui.Text($"BackgroundColor={Tell(data.BackgroundColor)}");
        else
            Gui.Text($"CloseText={hint.CloseButtonText.GetTextData()}");
        ShowPicture("BackgroundImage", data.BackgroundImage);
        ShowPicture("BigImage", data.BigImage);
        ShowPicture("SmallImage", data.SmallImage);
        // Only these two kinds of popup are asked for a link; for the rest both casts give null
        // and no line is drawn.
        if (((data as NewsAndOfferPopup)?.Link ?? (data as SurveyAndOfferPopup)?.Link) is { } link)
            Gui.Text(Tell(link));
        if (data.Enabled)
            ShowTogglePopupButtons(popup);
    }

    /// <summary>
    /// A link equal to a new LinkReference counts as unset: its fields are shown blank instead of
    /// with their default values.
    /// </summary>
    private static string Tell(LinkReference link) =>
        link == new LinkReference()
            ? "LinkUrl=, LinkType=, LinkOffer=, ShopSubmenu="
            : $"LinkUrl={link.LinkUrl}, LinkType={link.LinkType}, LinkOffer={link.LinkOfferId}, ShopSubmenu={link.ShopSubmenu}";

    /// <summary>
    /// The invariant culture keeps the point as decimal sign, so it can't be mixed up with the
    /// commas between the parts: (1, 0.5, 0, 1) gives RGBA(1.000, 0.500, 0.000, 1.000).
    /// </summary>
    private static string Tell(Color color) =>
        string.Create(CultureInfo.InvariantCulture, $"RGBA({color.R:0.000}, {color.G:0.000}, {color.B:0.000}, {color.A:0.000})");

    private void ShowPicture(string label, ImageReference picture)
    {
        if (picture.IsLocal || !picture.IsLive)
        {
            Gui.Text($"{label}={picture.LocalReference}");
            return;
        }
        // A missing entry starts the load, once per name, because Load adds the entry at once.
        if (!_pictures.TryGetValue(picture.LiveReference, out LiveImageStatus status))
            Background.Observe(Load(World.LiveOps.Images, picture.LiveReference));
        Gui.Text($"{label}={picture.LiveReference}");
        if (status == LiveImageStatus.Failed)
        {
            Gui.SameLine();
            Gui.Text("can't be loaded", Gui.Red);
        }
    }

    private async Task Load(ILiveImageManager images, string name)
    {
        // Must stay before the await: it runs within the call itself, so the next pass finds an
        // entry and doesn't start a second load. If loading throws, the entry remains Pending.
        _pictures[name] = LiveImageStatus.Pending;
        using LiveImage image = await images.LoadZarnImageAsync(name);
        // Only the status is kept; the image itself is disposed when the method ends.
        _pictures[name] = image.Status;
    }

    private void ShowTogglePopupButtons<T>(ZarnPopup<T> popup) where T : PopupReferential
    {
        // With a FatigueCount of 3 the button is there at counts 0 to 2 and gone at 3, where only
        // a reset is left.
        if (popup.DisplayCount < popup.FatigueCount && Gui.Button($"Increment Displays ({popup.Id.Id})"))
            Change(popup.Id, Popups.SetPopupDisplayed(popup));
        if (Gui.Button($"Reset ({popup.Id.Id})"))
            Change(popup.Id, Popups.ResetPopup(popup));
        // The outcome belongs beside the popup that was changed last; before the first change
        // _changedPopup is null and nothing is drawn.
        if (popup.Id != _changedPopup)
            return;
        Gui.SameLine();
        _changed.Show();
    }

    private void Change(PopupId popup, Task<OnlineAsyncResult> change)
    {
        _changedPopup = popup;
        _changed.Take(Nothing.Of(change));
    }

    /// <summary>
    /// The order matters: both arrays have the same type, so swapped arguments would compile and
    /// show the messages under the wrong title.
    /// </summary>
    private sealed record Inbox(TestMessage[] Unread, TestMessage[] Read);
}
