namespace Zarn.Online.Requests;

/// <summary>
/// Something that can be open or closed, such as the network. Code that needs it open can wait for that, and is told when it closes.
/// </summary>
internal sealed class Gate
{
    private readonly Lock _changing = new();
    private volatile CancellationTokenSource _open = new();
    private volatile TaskCompletionSource _opened = Completed();
    private volatile bool _isOpen = true;

    public bool IsOpen => _isOpen;

    /// <summary>Cancelled when it closes; while it is closed, the token is cancelled already.</summary>
    public CancellationToken Closing => _open.Token;

    public Task WhenOpen(CancellationToken cancellationToken) => _opened.Task.WaitAsync(cancellationToken);

    public void Set(bool isOpen)
    {
        CancellationTokenSource closing;
        lock (_changing)
        {
            if (isOpen == _isOpen)
                return;
            _isOpen = isOpen;
            if (isOpen)
            {
                _open = new CancellationTokenSource();
                _opened.SetResult();
                return;
            }
            _opened = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            closing = _open;
        }
        closing.Cancel();
    }

    private static TaskCompletionSource Completed()
    {
        TaskCompletionSource source = new();
        source.SetResult();
        return source;
    }
}
