/*
 * Shows the members behind one reaction and follows the chat while it is enabled. Each change of
 * the history leads to Show, which looks the message up again and rebuilds the title and all rows,
 * or closes the window. A press on the player's own row only toggles the reaction in the chat
 * manager; the list follows when the history changes.
 */
using System.Globalization;
using Zarn.Accounts;
using Zarn.SportsData;
using Zarn.UI.Avatars;
using Zarn.UI.Overlays;

namespace Zarn.Chat.Screens;

/// <summary>Lists who has chosen a face for a message. The player can remove their own. It closes when the list is empty.</summary>
internal sealed class ReactionSummaryWindow : GenericModalPopup
{
    private const float RowHeight = 128, AvatarSize = 88;

    private readonly ChatServices _services;
    private readonly IChatManager _chat;
    private readonly ChatData _message;
    private readonly ChatReactionID _reaction;
    private readonly Column _rows = new();

    public ReactionSummaryWindow(ChatServices services, ChatData message, ChatReactionID reaction) : base(TextData.Empty)
    {
        (_services, _chat, _message, _reaction) = (services, services.Chat, message, reaction);
        (HasCross, Content) = (true, _rows);
        // Fills the window before it is enabled, as changes are heard only from OnEnabled on.
        Show();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _chat.OnChatHistoryChanged += Show;
    }

    protected override void OnDisabled()
    {
        // Pairs with OnEnabled; otherwise the chat manager would keep a closed window alive and go
        // on calling it.
        _chat.OnChatHistoryChanged -= Show;
        base.OnDisabled();
    }

    private void Show(ChatChange change) => Show();

    private void Show()
    {
        // The message given at the start may be outdated, so its current version is taken from the
        // history. A negative index means that it is gone, and then the window closes, as it does
        // when the reaction has no entry left.
        ChatData? now = _chat.Find(_message) is >= 0 and int index ? _chat.History[index] : null;
        if (now?.Reactions.FirstOrDefault(one => one.ReactionId == _reaction) is not { } reaction)
        {
            Close();
            return;
        }
        SetMessage(TextData.Literal(string.Create(CultureInfo.InvariantCulture, $"{_reaction.Emoji} {reaction.Users.Count}")));
        _rows.Children = [.. reaction.Users.Select(MakeRow)];
    }

    private ListRow MakeRow(ProfileData member)
    {
        bool isOwn = _services.Clans.IsSelf(member.ProfileId);
        // Only the player's own row gets the hint and an action; the others have a null Press.
        return new ListRow(TextData.Literal(ChatTexts.NameOf(member)), isOwn ? Texts.Chat_TapToRemove : default)
        {
            Height = RowHeight,
            Margin = 0,
            Picture = new AvatarFrame(AvatarSize, new AvatarArt(AvatarSize, PlayerAvatar.Of(member))),
            Right = [new Label(_reaction.Emoji, TextStyle.Title, Palette.TextDiamond1)],
            Press = isOwn ? () => _chat.ToggleReaction(_message, _reaction) : null,
        };
    }
}
