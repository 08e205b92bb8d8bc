using Zarn.UI.Overlays;

namespace Zarn.Chat.Screens;

/// <summary>
/// Opens the menus for a message or its author, and does what the player chooses. It finds the message again even if the list has moved.
/// </summary>
internal sealed class ChatOptions(ChatServices services)
{
    private readonly IChatManager _chat = services.Chat;
    private FloatingPanel? _open;
    private Element? _beside;
    private ChatData? _chosen;
    private bool _isForUser;

    /// <summary>Raised when another line is chosen, or the menu has closed.</summary>
    public event Action? Changed;

    public bool AreOpen => _chosen is not null;

    /// <summary>The real time, for the ages of messages.</summary>
    public DateTime Now => _chat.UtcNow;

    /// <summary>Whether the menu is open for this line.</summary>
    public bool IsChosen(ChatData data) => _chosen is { } chosen
        && ((data.MessageId is { } id && id == chosen.MessageId) || (data.Key is { } key && key == chosen.Key && data.Member.ProfileId == chosen.Member.ProfileId));

    public bool IsForMessage(ChatData data) => !_isForUser && IsChosen(data);

    public bool IsForUser(ChatData data) => _isForUser && IsChosen(data);

    /// <summary>Opens the menu for a message, or closes it.</summary>
    public void ShowForMessage(ChatData data, Element beside)
    {
        if (IsForMessage(data))
            Hide();
        else
            Open(data, isForUser: false, data.Owner ? new OwnerMessageOptions(this, data) : new OtherMessageOptions(this, data), beside);
    }

    /// <summary>Opens the menu for an author, or closes it.</summary>
    public void ShowForUser(ChatData data, Element beside)
    {
        if (IsForUser(data))
            Hide();
        else
            Open(data, isForUser: true, new UserOptions(_chat, data), beside);
    }

    /// <summary>Asks at the same place whether to delete the message.</summary>
    public void AskToDelete(ChatData data)
    {
        if (_beside is { ActiveInTree: true } beside)
            Open(data, isForUser: false, new DeleteConfirm(() => _chat.DeleteMessage(data)), beside);
    }

    /// <summary>Shows who has chosen a face.</summary>
    public void ShowReaction(ChatData data, ChatReactionID reaction)
    {
        Hide();
        new ReactionSummaryWindow(services, data, reaction).Open();
    }

    /// <summary>Chooses a face for a message, or takes it back.</summary>
    public void React(ChatData data, ChatReactionID reaction)
    {
        Hide();
        _chat.ToggleReaction(data, reaction);
    }

    public void Hide() => _open?.Close();

    private void Open(ChatData data, bool isForUser, FloatingPanel options, Element beside)
    {
        Hide();
        (_open, _beside, _chosen, _isForUser) = (options, beside, data, isForUser);
        options.Closed += () =>
        {
            if (_open != options)
                return;
            (_open, _chosen) = (null, null);
            Guard.Raise(Changed);
        };
        options.Open(beside);
        Guard.Raise(Changed);
    }
}
