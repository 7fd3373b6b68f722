namespace Tactorix.Tools.Gallery;

/// <summary>Leads a scene through its steps, a frame at a time.</summary>
public sealed class GalleryPlayer
{
    private readonly ScriptedInput _hand;
    private int _next;
    private float _wait;

    public GalleryPlayer(GalleryScene scene, ScriptedInput hand)
    {
        Scene = scene;
        _hand = hand;
        Stage = new(hand);
        scene.Open(Stage);
    }

    public GalleryStage Stage { get; }

    public GalleryScene Scene { get; }

    /// <summary>The checks that have failed.</summary>
    public List<string> Failures { get; } = [];

    /// <summary>The last step taken, for the caption.</summary>
    public string Caption { get; private set; } = "";

    public bool IsAtEnd => _next >= Scene.Steps.Count && IsResting;

    /// <summary>The last step has been shown to its end.</summary>
    public bool IsResting => _hand.IsIdle && _wait <= 0;

    /// <summary>The next step only checks something; it should be taken as soon as the player rests.</summary>
    public bool IsNextCheck => _next < Scene.Steps.Count && Scene.Steps[_next].Holds != null;

    /// <summary>Takes the next step; only while the player rests.</summary>
    public void Step()
    {
        if (_next >= Scene.Steps.Count)
            return;
        var step = Scene.Steps[_next++];
        if (step.Holds is { } holds)
        {
            if (!holds())
                Failures.Add($"{Scene.Name}, after \"{Caption}\": {step.Name}");
            return;
        }
        Caption = step.Name;
        step.Act!();
        _wait = step.Seconds;
    }

    /// <summary>Call it after each frame.</summary>
    public void Pass(float seconds)
    {
        if (_hand.IsIdle)
            _wait -= seconds;
    }
}
