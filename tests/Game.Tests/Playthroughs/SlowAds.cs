/*
 * Wraps an advertising library so that the answers to Start and Load, and the events of the
 * advertisements it wraps, arrive later by a fixed time. Load puts a loaded advertisement into an
 * Ad, which hands calls on at once but repeats each event after the delay.
 */
using Zarn.Platform.Advertising;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Delays all answers of an advertising library.</summary>
internal sealed class SlowAds(IMobileAds library, TimeSpan by) : IMobileAds
{
    public async Task<IReadOnlyDictionary<string, bool>> Start(AdRequestConfiguration configuration)
    {
        await Late();
        return await library.Start(configuration);
    }

    public async Task<AdAnswer> Load(AdTypeName type, string adUnitId, AdRequest request)
    {
        await Late();
        AdAnswer answer = await library.Load(type, adUnitId, request);
        // These advertisements are shown by the game itself, so they need no delay.
        return type == AdTypeName.Immersive || answer.Ad is null ? answer : new AdAnswer(new Ad(this, answer.Ad));
    }

    public void Pause(bool isPaused) => library.Pause(isPaused);

    public Task<string?> OpenInspector() => library.OpenInspector();

    private Task Late() => Time.Pass(by, CancellationToken.None);

    private sealed class Ad : IMobileAd
    {
        private readonly IMobileAd _ad;

        public Ad(SlowAds library, IMobileAd ad)
        {
            _ad = ad;
            _ad.Told += what => Background.Observe(Tell(what));

            // Each event waits by itself, and Told is read after the wait. So a listener that is
            // added or removed during the delay is taken into account.
            async Task Tell(AdEvent what)
            {
                await library.Late();
                Told?.Invoke(what);
            }
        }

        public event Action<AdEvent>? Told;

        public string? NetworkName => _ad.NetworkName;

        public bool CanShow => _ad.CanShow;

        public void Show(ServerSideVerification? verification) => _ad.Show(verification);

        public void Dispose() => _ad.Dispose();
    }
}
