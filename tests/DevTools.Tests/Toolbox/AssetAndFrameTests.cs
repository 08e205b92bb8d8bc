/*
 * Covers three helpers of the toolbox: asset handles that may fail or be released early,
 * components that can be found through a static `Instance`, and work that is spread over frames.
 * The asset tests hold the loading task in their own hands, so they decide whether it ends before
 * or after the release.
 */
using Zarn.DevTools.Toolbox;
using Zarn.Game.Tests;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class AssetAndFrameTests
{
    [Fact]
    public async Task An_asset_that_cannot_be_had_is_absent_and_no_error()
    {
        RecordingLogger log = RecordingLogger.Start();
        using SafeAssetHandle<Asset> missing = new("missing", _ => Task.FromResult<Asset?>(null));
        using SafeAssetHandle<Asset> broken = new("broken", _ => throw new IOException("no disk"));
        Assert.Null(await missing.Task);
        Assert.Null(await broken.Task);
        // A loader that returns null and one that throws look the same to the caller, but each
        // leaves an entry in the log.
        Assert.Equal(2, log.Entries.Count);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task An_asset_is_disposed_of_once_even_if_it_loads_after_its_handle_was_released(bool comesAfterwards)
    {
        RecordingLogger log = RecordingLogger.Start();
        Asset asset = new();
        // Lets the test finish the loading at the moment it chooses.
        TaskCompletionSource<Asset?> loading = new();
        SafeAssetHandle<Asset> handle = new("asset", _ => loading.Task);
        Assert.Equal(("asset", LoadStatus.None, 0), (handle.Key, handle.Status, handle.PercentComplete));
        if (!comesAfterwards)
        {
            loading.SetResult(asset);
            await handle.Task;
            Assert.Equal((true, LoadStatus.Succeeded, 1), (handle.IsDone, handle.Status, handle.PercentComplete));
        }
        handle.Dispose();
        Assert.Equal((false, LoadStatus.None, 0), (handle.IsDone, handle.Status, handle.PercentComplete));
        // A second release must do nothing, or the asset would be disposed of twice.
        handle.Dispose();
        if (comesAfterwards)
            loading.SetResult(asset);
        // The task ends even after the release. Awaiting it gives a late asset the time to arrive
        // and be disposed of before the count.
        await handle.Task;
        Assert.Equal(1, asset.Disposals);
        Assert.Null(handle.Result);
        Assert.Empty(log.Entries);
    }

    [Fact]
    public void The_latest_instance_is_found_until_it_is_destroyed()
    {
        using ClientStage client = new();
        Element first = new(), second = new();
        client.Stage.Root.Children = [first, second];
        Assert.Null(Radio.Instance);
        first.Add(new Radio());
        Radio latest = second.Add(new Radio());
        Assert.Same(latest, Radio.Instance);
        second.Destroy();
        // The first radio still exists, but there is no falling back to it.
        Assert.Null(Radio.Instance);
    }

    [Fact]
    public void Long_work_is_spread_over_frames()
    {
        using ClientStage client = new();
        Element host = new();
        client.Stage.Root.Children.Add(host);
        List<long> frames = [];
        int shown = 0;

        // With a budget of zero, one item uses up a frame, so three items need three frames.
        host.Run(FrameBudget.Spread([1, 2, 3], _ => frames.Add(Time.Frame), TimeSpan.Zero, () => shown = frames.Count));
        client.Run(0.2);

        Assert.Equal(3, frames.Distinct().Count());
        // The callback last ran when two of the three items were done; it is not a signal that all
        // is finished.
        Assert.Equal(2, shown);
    }

    private sealed class Radio : ComponentSingleton<Radio>;

    private sealed class Asset : IDisposable
    {
        /// <summary>
        /// A count and not a flag, so that a second disposal would show.
        /// </summary>
        public int Disposals { get; private set; }

        public void Dispose() => Disposals++;
    }
}
