// Checking content loads the game's readers, and those are process-wide.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
