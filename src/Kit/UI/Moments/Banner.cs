using Zarn.Engine.Motion;
using Zarn.UI.Football;

namespace Zarn.UI.Moments;

/// <summary>Words that come over a game from the left, because something has happened. They go to the right, or stay until the next play.</summary>
public abstract class Banner : Element
{
    /// <summary>Seconds until one that passes is gone.</summary>
    public const float Stays = 1.8f;

    private readonly Art _ground = new() { Place = Place.Fill() };
    private readonly Color _color;
    private readonly bool _isCut;

    private protected Banner(Color color, bool isCut = true)
    {
        (_color, _isCut) = (color, isCut);
        Children = [_ground];
    }

    /// <summary>Comes in and stays.</summary>
    public Tween Come() => this.MoveTo(Position with { X = 0 }, Motions.Panel).From(Position with { X = -ScreenColumn.WidthAround(this) });

    /// <summary>Comes in, stays long enough to be read, goes and is gone.</summary>
    public void Pass() => new TweenSequence().For(this)
        .Append(Come())
        .Interval(Stays - Motions.Panel.Seconds - Motions.Panel.Leaving.Seconds)
        .Append(this.MoveTo(Position with { X = ScreenColumn.WidthAround(this) }, Motions.Panel.Leaving))
        .Call(Destroy);

    protected override void OnResized()
    {
        if (Width > 0)
            _ground.Artwork = new BannerGround(_color, new(Width, Height), _isCut);
        base.OnResized();
    }
}
