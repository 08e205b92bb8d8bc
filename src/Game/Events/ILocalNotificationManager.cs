using Zarn.Localisation;

namespace Zarn.Events;

/// <summary>Notices of the system, which come also when the game isn't open.</summary>
public interface ILocalNotificationManager
{
    /// <summary>Announces the start of an event. Texts may name it as [Event Name].</summary>
    /// <param name="eventId">The event.</param>
    /// <param name="eventName">What players call it.</param>
    /// <param name="title">The headline.</param>
    /// <param name="text">What is under it.</param>
    /// <param name="triggerDate">When, by the clock of the device.</param>
    /// <param name="isStartOfGame">Whether it is the kick-off itself; else there is time left to change the line-up.</param>
    void RegisterLocalEventNotification(Guid eventId, string eventName, TextData title, TextData text, DateTime triggerDate, bool isStartOfGame);

    /// <summary>Takes back all notices of an event.</summary>
    void CancelNotification(Guid eventId);
}

/// <summary>Says nothing, on systems where nobody would hear it.</summary>
internal sealed class NoLocalNotifications : ILocalNotificationManager
{
    public void RegisterLocalEventNotification(Guid eventId, string eventName, TextData title, TextData text, DateTime triggerDate, bool isStartOfGame)
    {
    }

    public void CancelNotification(Guid eventId)
    {
    }
}
