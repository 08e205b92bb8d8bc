using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Pictures;

namespace Zarn.UI.Pictures;

/// <summary>A picture that several elements show. It is loaded for the first one, and disposed after the last one. Main thread only.</summary>
internal sealed class SharedPicture
{
    private readonly CancellationTokenSource _unwanted = new();
    private readonly Task<Sprite?> _loading;
    private readonly Action<SharedPicture> _over;
    private int _users;

    /// <param name="load">Loads the picture. Called on a background thread.</param>
    /// <param name="over">Called when the picture was disposed, or couldn't be loaded.</param>
    public SharedPicture(Func<CancellationToken, Task<Sprite?>> load, Action<SharedPicture> over)
    {
        _over = over;
        _loading = Task.Run(() => load(_unwanted.Token));
    }

    /// <summary>Returns the picture for one more element, which has to dispose it; null if it can't be loaded.</summary>
    public async Task<Sprite?> Borrow(CancellationToken stop)
    {
        _users++;
        Sprite? borrowed = null;
        try
        {
            if (await _loading.WaitAsync(stop) is { } picture)
                borrowed = new Borrowed(picture, GiveBack);
            else
                _over(this);
        }
        finally
        {
            if (borrowed is null)
                GiveBack();
        }
        return borrowed;
    }

    private void GiveBack()
    {
        if (--_users > 0)
            return;
        _over(this);
        _unwanted.Cancel();
        if (_loading.IsCompletedSuccessfully)
            _loading.Result?.Dispose();
    }

    private sealed class Borrowed(Sprite picture, Action giveBack) : Sprite
    {
        private bool _isGivenBack;

        public override Vector2 Size { get; } = picture.Size;

        public override void Draw(SKCanvas canvas, SKRect area, Color tint)
        {
            if (!_isGivenBack)
                picture.Draw(canvas, area, tint);
        }

        public override void Dispose()
        {
            if (!_isGivenBack)
                giveBack();
            _isGivenBack = true;
            base.Dispose();
        }
    }
}
