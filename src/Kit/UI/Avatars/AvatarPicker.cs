using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Football;
using Zarn.UI.Tabs;

namespace Zarn.UI.Avatars;

/// <summary>Lets the player choose an avatar: a strip with the faces and the teams, and below it the avatars of the selected group.</summary>
public sealed class AvatarPicker : Element
{
    internal const float AvatarSize = 220;

    private const float StripHeight = 152, AvatarGap = 40, AboveAvatars = 24, BelowAvatars = 40;

    private readonly IReadOnlyList<AvatarCategory> _categories;
    private readonly Func<string, Element> _draw;
    private readonly NavBar _teams;
    private readonly ScrollView _strip, _view;
    private readonly Grid _avatars = new() { Cell = new(AvatarSize, AvatarSize), Gap = AvatarGap, Align = Align.Centre, Padding = new Insets(ListRow.SideMargin, AboveAvatars, ListRow.SideMargin, BelowAvatars) };
    private string? _selected;

    /// <param name="categories">The groups of avatars.</param>
    /// <param name="findTeam">Finds a team by its code.</param>
    /// <param name="draw">Makes the picture of an avatar, which fills its place.</param>
    public AvatarPicker(IReadOnlyList<AvatarCategory> categories, Func<string, TeamLook?> findTeam, Func<string, Element> draw)
    {
        (_categories, _draw) = (categories, draw);
        _teams = new NavBar(categories.Select((category, index) => new AvatarIcon(category.Team is { } code && findTeam(code) is { } team ? new TeamBadge(team) : new FaceAvatar(1, Palette.Default_4.GetColor()), index)));
        _teams.Chosen += ShowCategory;
        _strip = new ScrollView { Place = Place.Top(height: StripHeight), Sideways = true, UpAndDown = false, Content = _teams };
        _view = new ScrollView { Place = Place.Fill(0, StripHeight, 0, 0), Content = _avatars };
        Children = [_view, _strip];
    }

    /// <summary>Raised with the id when the player chooses an avatar.</summary>
    public event Action<string>? AvatarSelected;

    /// <summary>Marks an avatar as the chosen one, without raising the event. An unknown id removes the mark.</summary>
    public void SetSelectedAvatar(string? id)
    {
        _selected = id;
        foreach (AvatarPickerEntry entry in _avatars.Children.OfType<AvatarPickerEntry>())
            entry.SetActiveState(entry.AvatarName == id);
    }

    /// <summary>Scrolls the strip to the group of an avatar, and shows this group.</summary>
    public void ScrollToCurrentAvatar(string? id)
    {
        if (_categories.Count == 0)
            return;
        int category = _categories.Index().FirstOrDefault(category => category.Item.Avatars.Contains(id)).Index;
        _teams.OnSwapToMenu(category);
        Stage.Current.LayOut();
        _strip.ScrollTo(_teams.SubMenuButtons[category], Motions.Panel).Then(() => ShowCategory(_teams.Current));
    }

    private void ShowCategory(int category)
    {
        _view.Offset = Vector2.Zero;
        _avatars.Children = [.. _categories[category].Avatars.Select(id => new AvatarPickerEntry(id, _draw(id)) { Press = () => Choose(id) })];
        SetSelectedAvatar(_selected);
        if (ActiveInTree)
            _avatars.FadeTo(1, Motions.Quick).From(0);
    }

    private void Choose(string id)
    {
        SetSelectedAvatar(id);
        Guard.Raise(AvatarSelected, id);
    }
}

/// <summary>An avatar in the picker. The chosen one has a ring.</summary>
internal sealed class AvatarPickerEntry : ButtonWrapper
{
    private const float RingWidth = 8, RingGap = 8;

    private readonly Ring _ring = new() { Opacity = 0 };

    public AvatarPickerEntry(string avatarName, Element picture)
    {
        AvatarName = avatarName;
        Subject = avatarName;
        picture.Place = Place.Fill();
        Children = [new Element { Place = Place.Fill(), Mask = Mask.Rounded(AvatarPicker.AvatarSize / 2), Children = [picture] }, _ring];
    }

    public string AvatarName { get; }

    protected override bool IsPicture => true;

    protected override Outline Outline => new(new Area(0, 0, Width, Height), Width / 2);

    protected override void DrawGround(SKCanvas canvas) => canvas.DrawCircle(Width / 2, Height / 2, Width / 2, Brush.Fill(Palette.Default_2));

    protected override void SetActiveVisuals()
    {
        base.SetActiveVisuals();
        ShowRing(1);
    }

    protected override void SetInactiveVisuals()
    {
        base.SetInactiveVisuals();
        ShowRing(0);
    }

    private void ShowRing(float opacity)
    {
        if (ActiveInTree)
            _ring.FadeTo(opacity, Motions.Quick);
        else
            _ring.Opacity = opacity;
    }

    private sealed class Ring : Element
    {
        public Ring() => Place = Place.Fill(-RingGap - RingWidth);

        protected override void Draw(SKCanvas canvas) => canvas.DrawCircle(Width / 2, Height / 2, (Width - RingWidth) / 2, Brush.Stroke(Palette.Light, RingWidth));
    }
}

/// <summary>A group in the strip: a team's emblem, or the owl for the faces.</summary>
internal sealed class AvatarIcon : NavbarButtonWrapper
{
    private const float FieldWidth = 120, IconSize = 88;

    private readonly Lit _lit = new();

    public AvatarIcon(Artwork icon, int menuIndex) : base(menuIndex) =>
        Children = [_lit, new Art(icon, IconSize) { Place = Place.Centre(IconSize, IconSize) }];

    protected override float RingDistance => -4;

    protected override Vector2 MeasureContent(float width) => new(FieldWidth, 0);

    protected override void OnStateChanged()
    {
        _lit?.IsOn = IsActive;
        base.OnStateChanged();
    }
}
