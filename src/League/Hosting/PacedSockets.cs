using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Zarn.League.Hosting;

/// <summary>
/// Reads all websockets of an address together no faster than this. Pings and empty parts of frames are dealt with before anybody can
/// count them, and a client can send millions of them in a second.
/// </summary>
internal sealed class PacedSockets(LeagueOptions options)
{
    /// <summary>So many bytes count as one request. Thirty players who come back at the same moment send half of what is read at once.</summary>
    private const int BytesSaid = 1_000;

    private readonly Allowance _bytes = new(options.RequestsPerSecond * BytesSaid, TimeSpan.FromSeconds(1) / options.RequestsPerSecond / BytesSaid);

    /// <summary>Has the request's websocket, if it becomes one, read at this pace.</summary>
    public Task Pace(HttpContext http, RequestDelegate next)
    {
        if (http.Features.Get<IHttpUpgradeFeature>() is { IsUpgradableRequest: true } upgrade)
            http.Features.Set<IHttpUpgradeFeature>(new Upgrade(upgrade, _bytes, CallerAddress.Of(http)));
        return next(http);
    }

    private sealed class Upgrade(IHttpUpgradeFeature upgrade, Allowance bytes, string from) : IHttpUpgradeFeature
    {
        public bool IsUpgradableRequest => upgrade.IsUpgradableRequest;

        public async Task<Stream> UpgradeAsync() => new PacedStream(await upgrade.UpgradeAsync(), bytes, from);
    }

    private sealed class PacedStream(Stream connection, Allowance bytes, string from) : Stream
    {
        public override bool CanRead => true;

        public override bool CanSeek => false;

        public override bool CanWrite => true;

        public override long Length => throw new NotSupportedException();

        public override long Position { get => throw new NotSupportedException(); set => throw new NotSupportedException(); }

        public override async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default)
        {
            int length = await connection.ReadAsync(buffer, cancellationToken);
            return await bytes.Wait(from, length, cancellationToken) ? length : 0;
        }

        public override Task<int> ReadAsync(byte[] buffer, int offset, int count, CancellationToken cancellationToken) =>
            ReadAsync(buffer.AsMemory(offset, count), cancellationToken).AsTask();

        public override ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken cancellationToken = default) =>
            connection.WriteAsync(buffer, cancellationToken);

        public override Task WriteAsync(byte[] buffer, int offset, int count, CancellationToken cancellationToken) =>
            connection.WriteAsync(buffer, offset, count, cancellationToken);

        public override Task FlushAsync(CancellationToken cancellationToken) => connection.FlushAsync(cancellationToken);

        public override void Flush() => connection.Flush();

        public override int Read(byte[] buffer, int offset, int count) => throw new NotSupportedException();

        public override void Write(byte[] buffer, int offset, int count) => connection.Write(buffer, offset, count);

        public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

        public override void SetLength(long value) => throw new NotSupportedException();

        protected override void Dispose(bool disposing)
        {
            if (disposing)
                connection.Dispose();
            base.Dispose(disposing);
        }
    }
}
