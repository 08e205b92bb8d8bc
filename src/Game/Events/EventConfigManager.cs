namespace Zarn.Events;

/// <summary>The rules that all events share. Does nothing so far.</summary>
internal sealed class EventConfigManager : IEventConfigManager;
