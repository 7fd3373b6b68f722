[assembly: CollectionBehavior(DisableTestParallelization = true)] // there is one engine in a process
