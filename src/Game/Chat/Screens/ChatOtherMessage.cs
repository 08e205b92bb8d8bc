/*
 * Adds the author's name and picture to the shared message layout, and opens the author's menu
 * when either is pressed. The constructor places both once; Setup refills them whenever the list
 * reuses the view for another line.
 */
using Zarn.SportsData;
using Zarn.UI.Avatars;

namespace Zarn.Chat.Screens;

/// <summary>What another member has written, with the name and the face.</summary>
internal sealed class ChatOtherMessage : ChatUserMessageBase
{
    private const float AvatarSize = 72, TextAt = 136, LongestName = 560;

    private readonly ChatOptions _options;
    private readonly Label _name = new(TextStyle.Label) { Color = Palette.TextDiamond2, Most = new(LongestName, float.PositiveInfinity) };
    private readonly AvatarFrame _avatar = new(AvatarSize);
    private readonly PlainButton _sender;

    public ChatOtherMessage(ChatOptions options) : base(options, Align.Start, Palette.Default_2)
    {
        _options = options;
        _sender = new PlainButton(_avatar) { Place = Place.At(ListRow.SideMargin, GroupGap, AvatarSize, AvatarSize), OutOfLayout = true, Press = SelectUser };
        _name.LinkPressed += _ => SelectUser();
        Head.Children.Insert(0, _name);
        Content.Children.Add(_sender);
    }

    protected override bool CanReact => true;

    public override void Setup(ChatData data)
    {
        base.Setup(data);
        // Must follow base.Setup, which sets the whole padding anew. The picture is out of the
        // layout, so this space of 136 keeps the text clear of it.
        Content.Padding = Content.Padding with { Left = TextAt };
        _sender.Active = !data.Followup;
        // The link makes the name raise LinkPressed; escaping keeps characters in a name from
        // being read as markup.
        _name.Markup = $"<link=\"name\">{MarkedText.Escape(ChatTexts.NameOf(data.Member))}</link>";
        _avatar.Picture = new AvatarArt(AvatarSize, PlayerAvatar.Of(data.Member));
    }

    public override void ShowChosen()
    {
        base.ShowChosen();
        _avatar.Chosen = _options.IsForUser(Data);
    }

    private void SelectUser() => _options.ShowForUser(Data, _sender);
}
