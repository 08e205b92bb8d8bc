using Zarn.Ads;
using Zarn.Platform.Advertising;

namespace Zarn.Platform.Ads;

/// <summary>Keeps advertisements for lists at hand, so that the places for them needn't wait.</summary>
internal sealed class ImmersiveAds
{
    private const int BatchSize = 15, FewLeft = 5;
    private const string Segment = "native standard";

    private readonly Queue<IImmersiveAd> _pool = [];
    private readonly Queue<TaskCompletionSource<IImmersiveAd?>> _waiting = [];
    private Nimbrel? _source;
    private int _onTheirWay;

    /// <summary>From now on there is somebody who fetches them.</summary>
    public void Begin(Nimbrel source)
    {
        _source = source;
        Preload();
    }

    /// <summary>The next one as soon as there is one, or nothing when there is none to be had.</summary>
    public async Task<IImmersiveAd?> Get(CancellationToken gone)
    {
        bool isThere = _pool.TryDequeue(out IImmersiveAd? ad);
        Preload();
        if (isThere)
            return ad;
        TaskCompletionSource<IImmersiveAd?> next = new();
        _waiting.Enqueue(next);
        using (gone.Register(() => next.TrySetCanceled(gone)))
            return await next.Task;
    }

    /// <summary>One has come. It goes to who has waited longest.</summary>
    public void Add(IImmersiveAd ad)
    {
        _onTheirWay--;
        while (_waiting.TryDequeue(out TaskCompletionSource<IImmersiveAd?>? next))
        {
            if (next.TrySetResult(ad))
                return;
        }
        _pool.Enqueue(ad);
    }

    /// <summary>One doesn't come. Whoever still waits after the last one needn't any longer.</summary>
    public void Miss()
    {
        if (--_onTheirWay == 0)
            LetGo();
    }

    /// <summary>Nobody fetches any more.</summary>
    public void Clear()
    {
        (_source, _onTheirWay) = (null, 0);
        LetGo();
        while (_pool.TryDequeue(out IImmersiveAd? ad))
            ad.Dispose();
    }

    private void LetGo()
    {
        while (_waiting.TryDequeue(out TaskCompletionSource<IImmersiveAd?>? next))
            next.TrySetResult(null);
    }

    /// <summary>Has more of them fetched when few are left.</summary>
    private void Preload()
    {
        if (_source is null || _pool.Count > FewLeft || _onTheirWay >= FewLeft)
            return;
        _onTheirWay += BatchSize;
        for (int i = 0; i < BatchSize; i++)
            _source.Load(AdTypeName.Immersive, Segment);
    }
}
