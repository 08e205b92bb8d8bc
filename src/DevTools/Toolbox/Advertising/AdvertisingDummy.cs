using Zarn.Platform.Advertising;

namespace Zarn.DevTools.Toolbox.Advertising;

/// <summary>The module for a platform without any advertising network: it never starts, so that nobody waits for an advertisement.</summary>
internal sealed class AdvertisingDummy(AdvertisingConfig config, NimbrelConfig local, ServerRequest server) : AdvertisingBase(config, local, server)
{
    public override Task Initialise()
    {
        Tell(new FailedToInitialise(NotSupported));
        return Task.CompletedTask;
    }
}
