using Zarn.Online;

namespace Zarn.Events;

/// <summary>The rules that all events share.</summary>
public interface IEventConfigManager : IOnlineManager;
