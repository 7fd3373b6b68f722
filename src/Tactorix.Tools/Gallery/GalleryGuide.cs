namespace Tactorix.Tools.Gallery;

/// <summary>
/// Shows a scene with the name of its last step, and goes on when a person asks for it, with keys that text fields don't use.
/// </summary>
internal sealed class GalleryGuide : SceneNode
{
    private ScriptedInput _hand = null!;
    private GalleryPlayer _player = null!;
    private LabelWidget _caption = null!;
    private int _scene;
    private bool _alone;

    /// <param name="alone">Takes the steps by itself, for pictures.</param>
    public void Begin(ScriptedInput hand, int scene, bool alone)
    {
        _hand = hand;
        _alone = alone;
        Open(scene);
    }

    protected override void OnFrame()
    {
        if (_player.IsResting && (_player.IsNextCheck || _alone || Input.KeyDown(Key.Tab)))
            Step();
        _player.Pass(Time.RealDelta);
        if (Input.KeyDown(Key.Down))
            Open(_scene + 1);
        else if (Input.KeyDown(Key.Up))
            Open(_scene - 1);
    }

    private void Step()
    {
        var failures = _player.Failures.Count;
        _player.Step();
        _caption.Text = _player.Failures.Count > failures
            ? $"[C][b92a48]{_player.Failures[^1]}[-][/C]"
            : $"{_player.Scene.Name}: {_player.Caption}";
    }

    private void Open(int scene)
    {
        _scene = (scene + GalleryScene.All.Count) % GalleryScene.All.Count;
        if (_player != null)
            _player.Stage.Close();
        _player = new((GalleryScene)Activator.CreateInstance(GalleryScene.All[_scene])!, _hand);
        _caption = _player.Stage.Note($"{_player.Scene.Name}. Tab: next step. Up, down: other scenes.", 0, -300);
        _caption.FontSize = 16;
    }
}
