using System.Numerics;
using Material.Icons;
using SkiaSharp;
using Zarn.Community.Feed;
using Zarn.Community.Films;
using Zarn.Engine.Input;
using Zarn.UI.Avatars;
using Zarn.UI.Pictures;

namespace Zarn.Community.Posts;

/// <summary>
/// The view of a post: its author and age, the text, and the picture or film. A press follows the post's link; a press on a film plays it.
/// </summary>
internal sealed class CommunityItem : Column, IViewedRow
{
    private const float Side = 32, HeadHeight = 136, AvatarSize = 80, AvatarGap = 28, AuthorGap = 18, SignSize = 44, TextAbove = 8, TextBelow = 50;

    private static readonly TextStyle _textStyle = TextStyle.Body with { Size = 32, LineSpacing = 50 / 32f };

    /// <summary>Short, because the league's clock may jump over days at any moment.</summary>
    private static readonly TimeSpan _ageStep = TimeSpan.FromSeconds(1);

    private readonly CommunityServices _services;
    private readonly ScrollVideoPlayer _player;
    private readonly ReadingTime _reading;
    private readonly Card _card;
    private readonly AvatarFrame _avatar = new(AvatarSize);
    private readonly LocalizedText _author = new(TextStyle.Lead), _age = new(TextStyle.Small, Palette.TextDiamond3);
    private readonly LocalizedText _text = new(_textStyle, Palette.TextDiamond2) { MaxLines = Label.AnyNumber };
    private readonly Icon _sign = new(MaterialIconKind.OpenInNew, Palette.TextDiamond4, SignSize);
    private readonly StreamView _screen;
    private CommunityItemData? _data;

    /// <param name="kind">The parts of the posts that this view shows.</param>
    /// <param name="services">What posts need.</param>
    /// <param name="player">Plays the films of the feed.</param>
    /// <param name="follow">Follows the link of a post.</param>
    public CommunityItem(DataType kind, CommunityServices services, ScrollVideoPlayer player, Action<CommunityItemData> follow)
    {
        (_services, _player) = (services, player);
        _reading = Add(new ReadingTime(Report));
        _screen = new StreamView(services.Images) { Active = kind != DataType.TextOnly, Press = OnScreenTap };
        Column content = new()
        {
            Mask = Mask.Rounded(Panel.Radius),
            Children =
            [
                new Row { Height = HeadHeight, Padding = new Insets(Side, 0), Gap = AvatarGap, Children = [_avatar, new Column { Grow = 1, Gap = AuthorGap, Children = [_author, _age] }, _sign] },
                new Column { Active = kind != DataType.MediaOnly, Padding = new Insets(Side, TextAbove, Side, TextBelow), Children = [_text] },
                _screen,
            ],
        };
        _card = new Card(content) { Press = () => follow(_data!) };
        Padding = new Insets(ListRow.SideMargin, 0);
        Children = [_card];
    }

    /// <summary>Shows a post. Parts that don't change stay as they are, so that a film goes on playing.</summary>
    public void Setup(CommunityItemData data)
    {
        CommunityItemData? before = _data;
        _data = data;
        _author.TextData = TextData.Literal(data.AuthorName);
        _text.TextData = TextData.Literal(data.Text);
        _sign.Kind = data.LinkType switch
        {
            LinkType.KTZ => MaterialIconKind.OpenInNew,
            LinkType.JoinAClub or LinkType.ClubMenu => MaterialIconKind.AccountGroup,
            _ => MaterialIconKind.Storefront,
        };
        _card.Subject = data.ItemId;
        _card.LeadsOn = _sign.Active = data.LinkType != LinkType.None;
        ShowAge();
        if (data.AvatarResource != before?.AvatarResource)
            Forget(ShowAvatar(data));
        if (_screen.Active && (data.ImageResource, data.VideoResource) != (before?.ImageResource, before?.VideoResource))
        {
            _player.Leave(_screen);
            Forget(ShowImage(data));
        }
    }

    public void OnEnterView() => _reading.Begin();

    public void OnExitView() => _reading.End();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Every(_ageStep, ShowAge);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // While a page covers it the view keeps its pictures. It releases them only when the list has put it aside for later use.
        if (Active)
            return;
        _data = null;
        _avatar.Picture = null;
        _screen.Clear();
    }

    private void ShowAge()
    {
        if (_data is not null)
            _age.TextData = TimeTexts.Age(TimeUtils.ToLocalTime(_data.PublishDate), TimeUtils.ToLocalTime(TimeUtils.ServerTime()));
    }

    private async Task ShowAvatar(CommunityItemData data)
    {
        DownloadedImage picture = new(_services.Images);
        _avatar.Picture = picture;
        if (_services.FindFile(data.AvatarResource) is { } address && await picture.Show(address))
            return;
        _avatar.Picture = null;
        TellOfMissing(data, data.AvatarResource);
    }

    private async Task ShowImage(CommunityItemData data)
    {
        // Removes the picture of the previous post, in case this one has none or it can't be loaded.
        _screen.Clear();
        bool came = _services.FindFile(data.ImageResource) is { } address && await _screen.ShowImage(address);
        if (!came)
            TellOfMissing(data, data.ImageResource);
        // A film can be played even if its picture is missing.
        _screen.SetState(data.Media == MediaType.Video ? StreamView.StateType.ReadyToPlay : came ? StreamView.StateType.Hidden : StreamView.StateType.Error);
    }

    private static void TellOfMissing(CommunityItemData data, string name)
    {
        // The league's own posts have no picture of their author. Nothing has failed then.
        if (name.Length > 0)
            Logger.WarningAll(LogCategory.Community, "DownloadImage: Failed to download image for item: {0} with error: {1} can't be loaded", data.ItemId, name);
    }

    private void OnScreenTap()
    {
        if (_services.FindFile(_data!.VideoResource) is { } film)
            _player.OnVideoTap(_screen, film);
        else
            Forget(ShowImage(_data));
    }

    private void Report(uint seconds)
    {
        if (_data is not null)
            _services.Reports?.SendCommunityImpressionEvent(new NewsImpressionData(_data.ItemId, _data.Placement, seconds));
    }

    /// <summary>The ground of the post. It is a button only if the post has a link.</summary>
    private sealed class Card(Element content) : PlainButton(content), IListed
    {
        public bool LeadsOn
        {
            private get;
            set
            {
                field = value;
                OnStateChanged();
            }
        }

        protected override bool HasListeners => LeadsOn;

        protected override bool IsThing => true;

        protected override Outline Outline => new(new Area(0, 0, Width, Height), Panel.Radius);

        protected override void DrawGround(SKCanvas canvas) => canvas.DrawRoundRect(0, 0, Width, Height, Panel.Radius, Panel.Radius, Brush.Fill(Palette.Default_1));
    }
}
