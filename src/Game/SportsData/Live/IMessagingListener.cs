namespace Zarn.SportsData.Live;

/// <summary>Gets the messages of the live channel, one at a time, on the channel's own thread.</summary>
public interface IMessagingListener
{
    void OnMessage(LiveMessage message);

    /// <param name="type">One of <see cref="LiveStatus"/>.</param>
    /// <param name="info">Details, such as the subject; may be empty.</param>
    void OnStatus(string type, string info);
}
