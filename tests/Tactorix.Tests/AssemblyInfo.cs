// The game's services are made for one thread and live as long as the process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
