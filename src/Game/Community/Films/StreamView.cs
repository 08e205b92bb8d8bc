using System.Globalization;
using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.UI.Pictures;

namespace Zarn.Community.Films;

/// <summary>The frame of a post: its picture, the film that plays in its place, and the progress or failure of both.</summary>
internal sealed class StreamView : ButtonBase
{
    private const float FrameHeight = 560, SquareSize = 144, SquareRadius = 16, SignSize = 96, ErrorSize = 88, SquareInk = 0.6f;

    /// <summary>A picture that is on the device appears within this time, so the waiting sign isn't shown before.</summary>
    private static readonly TimeSpan _soon = TimeSpan.FromSeconds(0.2);

    private readonly DownloadedImage _image;
    private readonly Icon _sign = new(MaterialIconKind.Play, Palette.Chalk) { Place = Place.Centre(SignSize, SignSize) };
    private readonly Label _progress = new(TextStyle.Head) { Place = Place.Fill(), Align = Align.Centre, Color = Palette.Chalk };
    private readonly Element _square;
    private readonly Icon _error = new(MaterialIconKind.ImageOff, Palette.Default_5) { Place = Place.Centre(ErrorSize, ErrorSize) };
    private readonly Element _waiting = new() { Place = Place.Fill() };

    public StreamView(ImageHelper images)
    {
        _image = new DownloadedImage(images);
        _square = new Element { Place = Place.Centre(SquareSize, SquareSize), Children = [new Box(Palette.Ink.Fade(SquareInk), SquareRadius) { Place = Place.Fill() }, _sign, _progress] };
        Height = FrameHeight;
        IsSwitch = true;
        Children = [_image, Film, _square, _error, _waiting];
        SetState(StateType.Hidden);
    }

    /// <summary>What the frame shows.</summary>
    public enum StateType
    {
        None = 0,

        /// <summary>Only the picture, because the post has no film.</summary>
        Hidden = 1,
        Playing = 2,
        Paused = 3,
        Loading = 4,
        ReadyToPlay = 5,

        /// <summary>A failure. A press tries again.</summary>
        Error = 6,
    }

    public StateType StreamState { get; private set; }

    /// <summary>The film that plays here.</summary>
    public Film Film { get; } = new() { Place = Place.Fill() };

    protected override bool IsPicture => true;

    protected override Outline Outline => new(new Area(0, 0, Width, Height), 0);

    protected override float RingDistance => -4;

    /// <summary>Loads and shows a picture. False when it can't be loaded. Cancelled when another one is requested.</summary>
    public async Task<bool> ShowImage(Uri address)
    {
        SetState(StateType.None);
        _waiting.StopRoutines();
        if (_waiting.ActiveInTree)
            _waiting.After(_soon, () => _waiting.Children = [Lamps.InRow()]);
        return await _image.Show(address);
    }

    /// <summary>Removes the picture.</summary>
    public void Clear() => _image.Clear();

    /// <summary>Changes what the frame shows.</summary>
    /// <param name="state">The new state.</param>
    /// <param name="isFilm">Whether it was the film that failed, not the picture.</param>
    public void SetState(StateType state, bool isFilm = false)
    {
        StreamState = state;
        _waiting.StopRoutines();
        _waiting.Children = null;
        // An active film requests every frame to be drawn, so it is active only while it is needed.
        Film.Active = state is StateType.Loading or StateType.Playing or StateType.Paused;
        Film.Opacity = state == StateType.Loading ? 0 : 1;
        _image.Active = state != StateType.Error;
        _error.Active = state == StateType.Error;
        _error.Kind = isFilm ? MaterialIconKind.VideoOff : MaterialIconKind.ImageOff;
        _square.Active = state is StateType.ReadyToPlay or StateType.Paused or StateType.Loading;
        _sign.Active = state != StateType.Loading;
        _sign.Kind = state == StateType.Paused ? MaterialIconKind.Pause : MaterialIconKind.Play;
        _progress.Active = state == StateType.Loading;
        SetProgress(0);
        // A picture without a film isn't a button, so that a press on it follows the post's link.
        CatchesInput = state is not (StateType.None or StateType.Hidden);
        Redraw();
    }

    /// <summary>Shows how much of the film was downloaded, from 0 to 1.</summary>
    public void SetProgress(float progress) => _progress.Text = progress.ToString("0%", CultureInfo.InvariantCulture);

    protected override void DrawGround(SKCanvas canvas) => canvas.DrawRect(0, 0, Width, Height, Brush.Fill(Palette.Default_2));
}
