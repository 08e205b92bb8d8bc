// The client keeps its services in statics, so tests that touch them can't run side by side.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
