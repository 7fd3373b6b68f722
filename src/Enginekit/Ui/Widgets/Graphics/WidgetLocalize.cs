namespace Enginekit;

/// <summary>Gives the label on its item the text behind a key, in whatever language is set.</summary>
public sealed class WidgetLocalize : SceneNode
{
    [Data] private string _key = "";

    public string Key
    {
        get => _key;
        set
        {
            _key = value ?? "";
            if (Running)
                OnLocalize();
        }
    }

    protected override void OnEnabled() => OnLocalize();

    /// <summary>Called by name when the language has changed.</summary>
    private void OnLocalize()
    {
        if (_key.Length > 0 && Get<LabelWidget>() is { } label && WDGTDependencyResolver.Localization is { } texts)
            texts.Localize(label, _key);
    }
}
