namespace Tactorix.Journey.Rewards;

/// <summary>A place for a row of elements.</summary>
public sealed class GridInfo : SceneNode
{
    private Transform _objectSpawnTransform = null!; // from the blueprint

    public Transform ObjectSpawnTransform => _objectSpawnTransform;

    public void Show() => _objectSpawnTransform.Owner.SetActive(true);

    public void Hide() => _objectSpawnTransform.Owner.SetActive(false);
}

/// <summary>Several rows that fill one after the other. The last takes what is too much.</summary>
public sealed class GridInfoCollection : SceneNode
{
    private const int MostInOneRow = 4; // of those that are spread

    // From the blueprint.
    private readonly List<GridInfo> _grids = [];
    private readonly List<int> _maxPerGrid = [];

    private int _currentGrid, _currentElementsCount;

    /// <summary>The row for the next element.</summary>
    /// <param name="shouldIncrease">Counts that element.</param>
    public Transform GetObjectSpawnTransform(bool shouldIncrease)
    {
        if (_currentGrid < _maxPerGrid.Count && _currentElementsCount >= _maxPerGrid[_currentGrid])
        {
            _currentGrid++;
            _currentElementsCount = 0;
        }
        if (shouldIncrease)
            _currentElementsCount++;
        return _grids[Math.Min(_currentGrid, _maxPerGrid.Count - 1)].ObjectSpawnTransform;
    }

    /// <summary>The row for one of so many elements that are spread evenly over the first two.</summary>
    public Transform GetObjectSpawnTransformWithCarry(int count, int index)
    {
        if (_grids.Count >= 2)
            return _grids[count <= MostInOneRow || index < (count + 1) / 2 ? 0 : 1].ObjectSpawnTransform;
        Log.Warning("GridInfoCollection: GetObjectSpawnTransformWithCarry works for grids >= 2.");
        return GetObjectSpawnTransform(true);
    }

    public int GetMaxCountToLine(int line) => _maxPerGrid[line];

    public void SetMaxCountToLine(int line, int count) => _maxPerGrid[line] = count;

    /// <summary>Begins to fill the first row again.</summary>
    public void ResetAll() => _currentGrid = _currentElementsCount = 0;

    public void HideAll() => HideGridsFromIndex(0);

    public void ShowAll() => _grids.ForEach(grid => grid.Show());

    public void HideGridsFromIndex(int fromIndex)
    {
        foreach (var grid in _grids.Skip(fromIndex))
            grid.Hide();
    }

    public void HideUnnecessaryGrids(int elementsInGrids)
    {
        for (var i = 0; i < _maxPerGrid.Count; i++)
        {
            if ((elementsInGrids -= _maxPerGrid[i]) > 0)
                continue;
            HideGridsFromIndex(i + 1);
            return;
        }
    }
}
