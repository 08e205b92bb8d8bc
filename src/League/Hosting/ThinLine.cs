namespace Zarn.League.Hosting;

/// <summary>Sends an answer as slowly as a thin line would. Answers that share the line take turns.</summary>
internal sealed class ThinLine(Stream answer, SemaphoreSlim line, int bytesPerSecond, TimeProvider time) : Stream
{
    private static readonly TimeSpan _part = TimeSpan.FromSeconds(0.1);

    public override bool CanRead => false;

    public override bool CanSeek => false;

    public override bool CanWrite => true;

    public override long Length => throw new NotSupportedException();

    public override long Position { get => throw new NotSupportedException(); set => throw new NotSupportedException(); }

    public override async ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken cancellationToken = default)
    {
        int most = Math.Max(1, (int)(bytesPerSecond * _part.TotalSeconds));
        for (int length; buffer.Length > 0; buffer = buffer[length..])
        {
            length = Math.Min(most, buffer.Length);
            await line.WaitAsync(cancellationToken);
            try
            {
                await Task.Delay(_part * length / most, time, cancellationToken);
                await answer.WriteAsync(buffer[..length], cancellationToken);
                await answer.FlushAsync(cancellationToken);
            }
            finally
            {
                line.Release();
            }
        }
    }

    public override Task WriteAsync(byte[] buffer, int offset, int count, CancellationToken cancellationToken) =>
        WriteAsync(buffer.AsMemory(offset, count), cancellationToken).AsTask();

    public override Task FlushAsync(CancellationToken cancellationToken) => answer.FlushAsync(cancellationToken);

    public override void Flush() => throw new NotSupportedException();

    public override int Read(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

    public override void SetLength(long value) => throw new NotSupportedException();

    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();
}
