namespace Tactorix.Config.Texts;

/// <summary>Keeps a canvas label's text in the player's language. Without a key, the label's own text is the key.</summary>
public sealed class QuilletLocalize : SceneNode
{
    [Data] private string key = "";
    [Data] private CanvasText? QuilletText;

    protected override void OnEnabled() => OnLocalize();

    private void OnLocalize()
    {
        QuilletText = QuilletText.Live() ?? Get<CanvasText>();
        if (QuilletText == null)
            return;
        if (key.Length == 0)
            key = QuilletText.Text;
        if (key.Length > 0)
            Localization.Localize(QuilletText, key);
    }
}
