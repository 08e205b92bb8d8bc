using Zarn.Ads;
using Zarn.Platform.Advertising;

namespace Zarn.Platform.Ads;

/// <summary>Keeps a stock of advertisements for lists, so that they appear without a wait.</summary>
internal sealed class ImmersiveAds
{
    private const int BatchSize = 15, FewLeft = 5;
    private const string Segment = "native standard";

    private readonly Queue<IImmersiveAd> _pool = [];
    private readonly Queue<TaskCompletionSource<IImmersiveAd?>> _waiting = [];
    private Nimbrel? _source;
    private int _onTheirWay;

    /// <summary>Begins to load advertisements, now that the module has started.</summary>
    public void Begin(Nimbrel source)
    {
        _source = source;
        Preload();
    }

    /// <summary>Returns the next advertisement, if necessary after waiting for one; null when none can be loaded.</summary>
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

    /// <summary>Takes an advertisement that was loaded. The caller that has waited longest gets it.</summary>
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

    /// <summary>Notes that one couldn't be loaded. If it was the last one being loaded, all waiting callers get null.</summary>
    public void Miss()
    {
        if (--_onTheirWay == 0)
            LetGo();
    }

    /// <summary>Disposes all advertisements, because the module has stopped.</summary>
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

    /// <summary>Loads more when few are left.</summary>
    private void Preload()
    {
        if (_source is null || _pool.Count > FewLeft || _onTheirWay >= FewLeft)
            return;
        _onTheirWay += BatchSize;
        for (int i = 0; i < BatchSize; i++)
            _source.LoadImmersiveAd(Segment, 1, 1);
    }
}
