namespace Zarn.SportsData.Live;

/// <summary>Hears what the live channel brings, on a thread of the channel and one thing at a time.</summary>
public interface IMessagingListener
{
    void OnMessage(LiveMessage message);

    /// <param name="type">One of <see cref="LiveStatus"/>.</param>
    /// <param name="info">What it is about, such as a subject; empty when there is nothing to say.</param>
    void OnStatus(string type, string info);
}
