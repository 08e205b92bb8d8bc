using SkiaSharp;
using Zarn.Engine.Pictures;
using Zarn.UI.Football;

namespace Zarn.UI.Pictures;

/// <summary>A picture of the league. The game's own drawing takes its place until it is loaded, or if there is none.</summary>
public class RemoteArt : Art
{
    private string _name = "";
    private Sprite? _sprite;

    /// <summary>The height follows from the drawing.</summary>
    public RemoteArt(float width) => Place = Place.At(0, 0, width);

    /// <summary>Shows another picture. If the previous one is still being loaded, that is cancelled.</summary>
    public void Show(string name, Artwork drawing)
    {
        Artwork = drawing;
        if (name == _name && _sprite is not null)
            return;
        _name = name;
        _sprite = RemoteSprites.Find(name);
        Redraw();
        if (_sprite is null)
            Forget(Fetch(name));
    }

    /// <summary>The picture fills the place of the drawing, whatever its shape.</summary>
    protected override void Draw(SKCanvas canvas)
    {
        if (_sprite is not { } sprite)
        {
            base.Draw(canvas);
            return;
        }
        float scale = Math.Max(Width / sprite.Size.X, Height / sprite.Size.Y), width = sprite.Size.X * scale, height = sprite.Size.Y * scale;
        canvas.Save();
        canvas.ClipRect(new SKRect(0, 0, Width, Height));
        sprite.Draw(canvas, SKRect.Create((Width - width) / 2, (Height - height) / 2, width, height), Color.White.Fade(Strength));
        canvas.Restore();
    }

    private async Task Fetch(string name)
    {
        Sprite? sprite = await RemoteSprites.LoadSpriteAsset(name);
        if (sprite is null || name != _name || !Exists)
            return;
        _sprite = sprite;
        Redraw();
    }
}
