using Zarn.UI.Overlays;

namespace Zarn.Chat.Screens;

/// <summary>What the player does with a message or its author. It is meant for them wherever they stand in the chat by then.</summary>
internal sealed class ChatOptions(ChatServices services)
{
    private readonly IChatManager _chat = services.Chat;
    private FloatingPanel? _open;
    private Element? _beside;
    private ChatData? _chosen;
    private bool _isForUser;

    /// <summary>Raised when another line is chosen, or none any more.</summary>
    public event Action? Changed;

    public bool AreOpen => _chosen is not null;

    /// <summary>Real time, by which the chat's times count.</summary>
    public DateTime Now => _chat.UtcNow;

    /// <summary>Whether it is the line that was chosen.</summary>
    public bool IsChosen(ChatData data) => _chosen is { } chosen
        && ((data.MessageId is { } id && id == chosen.MessageId) || (data.Key is { } key && key == chosen.Key && data.Member.ProfileId == chosen.Member.ProfileId));

    public bool IsForMessage(ChatData data) => !_isForUser && IsChosen(data);

    public bool IsForUser(ChatData data) => _isForUser && IsChosen(data);

    /// <summary>Opens what can be done with a message, or closes it.</summary>
    public void ShowForMessage(ChatData data, Element beside)
    {
        if (IsForMessage(data))
            _open?.PressAgain();
        else
            Open(data, isForUser: false, data.Owner ? new OwnerMessageOptions(this, data) : new OtherMessageOptions(this, data), beside);
    }

    /// <summary>Opens what can be done with an author, or closes it.</summary>
    public void ShowForUser(ChatData data, Element beside)
    {
        if (IsForUser(data))
            _open?.PressAgain();
        else
            Open(data, isForUser: true, new UserOptions(_chat, data), beside);
    }

    /// <summary>Asks whether a message shall go, at the same place.</summary>
    public void AskToDelete(ChatData data)
    {
        if (_beside is { ActiveInTree: true } beside)
            Open(data, isForUser: false, new DeleteConfirm(() => _chat.DeleteMessage(data)), beside);
    }

    /// <summary>Tells who has chosen a face.</summary>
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
