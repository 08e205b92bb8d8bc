using Zarn.Online;

namespace Zarn.Store;

/// <summary>Turning cards to dust and levelling them up. Does nothing so far.</summary>
internal sealed class CraftManager : IOnlineManager;
