// The server's matches use the game's services, which live as long as the process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
