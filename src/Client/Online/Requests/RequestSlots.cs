/*
 * Enter queues a waiter and calls LetIn, which admits from the front whatever the limits allow;
 * the caller then holds a Place. Disposing it calls Leave, which lowers the count and runs LetIn
 * again. Queue and counts change only under one lock, which LetIn expects its caller to hold.
 */
namespace Zarn.Online.Requests;

/// <summary>Limits how many requests run at once, in total and for each type. The longest-waiting one goes first.</summary>
internal sealed class RequestSlots
{
    public const int MostAtOnce = 6;
    private const int MostOfOtherTypes = 1;

    private readonly Lock _changing = new();
    private readonly LinkedList<Waiter> _waiting = [];
    private readonly Dictionary<RequestType, int> _running = [];

    /// <summary>Waits for a free place. Dispose the result to give it back.</summary>
    public async Task<IDisposable> Enter(RequestType type, CancellationToken cancellationToken)
    {
        cancellationToken.ThrowIfCancellationRequested();
        Waiter waiter = new(type);
        lock (_changing)
        {
            _waiting.AddLast(waiter);
            LetIn();
        }
        using (cancellationToken.Register(() => GiveUp(waiter, cancellationToken)))
            await waiter.Entered.Task.ConfigureAwait(false);
        return new Place(this, type);
    }

    /// <summary>
    /// Generic's 20 is above MostAtOnce, so only the total of 6 holds it back.
    /// </summary>
    private static int LimitOf(RequestType type) => type switch
    {
        RequestType.Generic => 20,
        RequestType.Group or RequestType.GroupInvitation => 5,
        RequestType.Entity or RequestType.Parameters or RequestType.Persona or RequestType.Profile => 2,
        _ => MostOfOtherTypes,
    };

    private void LetIn()
    {
        // A waiter whose type is full is passed over and keeps its place: with two Entity requests
        // running, a waiting News overtakes a third Entity.
        for (LinkedListNode<Waiter>? node = _waiting.First; node is not null && _running.Values.Sum() < MostAtOnce;)
        {
            Waiter waiter = node.Value;
            LinkedListNode<Waiter> current = node;
            // Taken before the removal below, which clears the node's links.
            node = node.Next;
            int running = _running.GetValueOrDefault(waiter.Type);
            if (running >= LimitOf(waiter.Type))
                continue;
            _running[waiter.Type] = running + 1;
            _waiting.Remove(current);
            waiter.Entered.SetResult();
        }
    }

    private void GiveUp(Waiter waiter, CancellationToken cancellationToken)
    {
        lock (_changing)
        {
            // False once LetIn has admitted the waiter: the place is then handed out despite the
            // cancellation, and SetCanceled would throw.
            if (_waiting.Remove(waiter))
                waiter.Entered.SetCanceled(cancellationToken);
        }
    }

    private void Leave(RequestType type)
    {
        lock (_changing)
        {
            _running[type]--;
            LetIn();
        }
    }

    private sealed class Waiter(RequestType type)
    {
        public RequestType Type { get; } = type;

        /// <summary>
        /// Without this option, SetResult could run the caller's continuation inside the lock.
        /// </summary>
        public TaskCompletionSource Entered { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
    }

    private sealed class Place(RequestSlots slots, RequestType type) : IDisposable
    {
        private int _left;

        public void Dispose()
        {
            // A second Dispose does nothing; otherwise one place would be given back twice.
            if (Interlocked.Exchange(ref _left, 1) == 0)
                slots.Leave(type);
        }
    }
}
