namespace Tactorix.Ui.Effects.Shaders;

/// <summary>Applies shader effects to everything that the panel on its item draws.</summary>
public sealed class PanelShaderAnimation : ShaderAnimation
{
    private Panel Panel => Get<Panel>()!;

    public override List<Material> GetMaterials() => [Panel.Effect.Live() ?? new(Shader.Find("Widgets/TransparentColoured")!)];

    public override void SetMaterials(List<Material> materials) => Panel.Effect = materials[0];

    public override void ResetMaterials() => Panel.Effect = null;
}
