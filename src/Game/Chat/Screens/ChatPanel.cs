using Material.Icons;
using Zarn.Clans;
using Zarn.Engine.Motion;
using Zarn.Storage;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;
using Zarn.UI.Pennants;

namespace Zarn.Chat.Screens;

/// <summary>The chat of the player's club, a sheet over any screen. Only one is open at a time.</summary>
public sealed class ChatPanel : Sheet
{
    private const float BarHeight = 136, PennantHeight = 72, BellSize = 48, HighestEdge = 128, FieldFromFoot = 40, SendSize = 104, SecondsOverScreen = 0.4f;

    private static readonly Pace _withKeyboard = new(0.15f, Eases.InOutQuad);

    private readonly IChatManager _chat;
    private readonly ChatOptions _options;
    private readonly ChatScroll _scroll;
    private readonly Row _clanAvatar = new();
    private readonly LocalizedText _clanName = new(Texts.Icon_Chat, TextStyle.Title) { Grow = 1 };
    private readonly ChatInputField _messageInput;
    private readonly IconButton _sendMessageButton;
    private OwnClan _clan = OwnClan.Unknown;
    private (MaterialIconKind Icon, TextData Text)? _reason;
    private bool _waits;

    private ChatPanel(ChatServices services, ChatOptions options, ChatScroll scroll, bool shade) : base(new Element { Height = BarHeight }, scroll, shade)
    {
        (_chat, _options, _scroll) = (services.Chat, options, scroll);
        _messageInput = new ChatInputField(services.Keyboard) { Grow = 1, Text = _chat.Draft };
        _sendMessageButton = new IconButton(MaterialIconKind.Send, IconButtonGround.Primary) { Width = SendSize, Height = SendSize, Press = OnSendMessage };
        (PaceOver, FootMargin) = (static way => new Pace(SecondsOverScreen * way / Stage.UsualCanvas.Y, Eases.InQuad), FieldFromFoot);
        Bar.Children = [MakeHeader()];
        Foot = new Row { Gap = 16, Across = Align.End, Children = [_messageInput, _sendMessageButton] };
        _messageInput.Add(new KeptFree());
        _messageInput.Changed += OnMessageValueChanged;
        _messageInput.Submitted += _ => OnSendMessage();
        _messageInput.Covered += share => this.Animate(() => FootMargin, margin => FootMargin = margin, FieldFromFoot + share * Stage.Current.Canvas.Y, _withKeyboard);
        OnMessageValueChanged(_messageInput.Text);
        Follow(services.Clans.Clan, ShowClan);
        Follow(_chat.IsHistoryLoaded, _ => ShowState());
        Follow(_chat.State, _ => ShowState());
        _chat.OnChatHistoryChanged += ShowState;
        Closed += OnClosed;
    }

    /// <summary>Opens the chat, and closes one that is open elsewhere.</summary>
    /// <param name="services">What it needs.</param>
    /// <param name="opener">The element that opens it. The sheet stands in its column, and closes when it is hidden.</param>
    /// <param name="heightBoundary">The element that the sheet must not cover; a little of the screen always stays free.</param>
    /// <param name="allowBackgroundInput">Whether the screen below it stays usable.</param>
    /// <param name="followedEvent">The event that the player is watching meanwhile.</param>
    public static ChatPanel Open(ChatServices services, Element? opener = null, Element? heightBoundary = null, bool allowBackgroundInput = false, Guid? followedEvent = null)
    {
        Opened?.Close();
        services.Openings.Value++;
        float top = Math.Max(heightBoundary?.CanvasArea.Bottom ?? 0, HighestEdge);
        ChatOptions options = new(services);
        ChatPanel panel = new(services, options, new ChatScroll(services.Chat, options), shade: !allowBackgroundInput) { HighestTop = top, LowestTop = top, LetsThrough = allowBackgroundInput };
        panel._scroll.Open(followedEvent);
        panel.Open(opener);
        panel._messageInput.Focus();
        return panel;
    }

    /// <summary>The chat that is open; null when there is none.</summary>
    internal static ChatPanel? Opened => OverlayHost.Current.Sheets.FindAll<ChatPanel>().FirstOrDefault(static panel => panel.IsOpen);

    protected override void OnDestroyed()
    {
        _chat.OnChatHistoryChanged -= ShowState;
        base.OnDestroyed();
    }

    private Row MakeHeader() => new()
    {
        Place = Place.Fill(24, 0, ListRow.SideMargin, 0),
        Gap = 20,
        Children =
        [
            new IconButton(MaterialIconKind.Close) { Press = Close },
            _clanAvatar,
            _clanName,
            new Icon(MaterialIconKind.Bell, Palette.TextDiamond2, BellSize),
            new SliderToggle(GameplaySettingsManager.ChatBanners) { Tip = Texts.Icon_MessageBanner },
        ],
    };

    private void OnSendMessage()
    {
        if (string.IsNullOrWhiteSpace(_messageInput.Text))
            return;
        _options.Hide();
        _chat.SendMessage(_messageInput.Text);
        _messageInput.Text = "";
    }

    private void OnMessageValueChanged(string message)
    {
        _chat.Draft = message;
        _sendMessageButton.Active = !string.IsNullOrWhiteSpace(message);
    }

    private void OnClosed()
    {
        _options.Hide();
        _scroll.Leave();
        _chat.CloseChatWindow();
    }

    private void ShowClan(OwnClan own)
    {
        if (!own.IsKnown)
            return;
        // A message that was begun for the old club must not be sent to the new one.
        if (_clan.IsKnown && _clan.Clan?.Id != own.Clan?.Id)
        {
            _options.Hide();
            _messageInput.Text = "";
        }
        _clan = own;
        _clanName.TextData = own.Clan is { } clan ? Texts.ChatPanel_Title(clan.Name) : Texts.Icon_Chat;
        _clanAvatar.Children = own.Clan is null ? null : [new Pennant(own.Clan.GetPennant(), PennantHeight)];
        ShowState();
    }

    private void ShowState(ChatChange change) => ShowState();

    /// <summary>Shows why the list is empty, or that it is loading.</summary>
    private void ShowState()
    {
        bool isEmpty = _chat.History.Count == 0, isRefused = _chat.State.Value == ChatConnectionState.Refused;
        _messageInput.Interactable = !_clan.IsWithout && !isRefused;
        (MaterialIconKind, TextData)? reason =
            _clan.IsWithout ? (MaterialIconKind.AccountGroup, Texts.Club_NoClubYet)
            : isEmpty && isRefused ? (MaterialIconKind.MessageOff, Texts.Chat_Shutdown)
            : isEmpty && _chat.IsHistoryLoaded.Value ? (MaterialIconKind.MessageText, Texts.Chat_NoMessages)
            : null;
        bool waits = isEmpty && reason is null;
        if (reason == _reason && waits == _waits)
            return;
        (_reason, _waits) = (reason, waits);
        _scroll.State = reason is var (icon, text) ? new EmptyState(icon, text) : waits ? Lamps.InRow() : null;
    }
}
