namespace Enginekit;

/// <summary>
/// Numbers and places of the properties. A place is four times the value's index in the row, plus the part for single numbers.
/// </summary>
internal static class ShaderProperty
{
    public const int MainTexture = 0, PatternTexture = 1, Frame = 2;
    public const int NoPlace = -1;

    private static readonly Dictionary<string, int> Ids = [];
    private static readonly List<int> Places = [];

    static ShaderProperty()
    {
        Add("_MainTex", NoPlace);
        Add("_MainTex2", NoPlace);
        Add("_Frame", 0); // in pixels: left, bottom, right, top of what an effect runs over
        Add("_Color", 1 * 4);
        Add("_Color2", 2 * 4);
        Add("_TintColor", 3 * 4);
        Add("_GrayscaleColor", 4 * 4);
        Add("_FillColor", 5 * 4);
        Add("_Zoom", 6 * 4);
        Add("_Noise_ST", 7 * 4);
        Add("_Alpha", 8 * 4);
        Add("_Distortion", 8 * 4 + 1);
        Add("_Value1", 8 * 4 + 2);
        Add("_Value2", 8 * 4 + 3);
        Add("_EffectAmount", 9 * 4);
        Add("_Size", 9 * 4 + 1);
        Add("_CurrentSector", 9 * 4 + 2);
        Add("_GrayscaleEffectAmount", 10 * 4);
        Add("_FillColorAmount", 10 * 4 + 1);
    }

    public static int Id(string name) => Ids.TryGetValue(name, out var id) ? id : Add(name, NoPlace);

    /// <summary>Index of the value in the parameter row; <see cref="NoPlace"/> if no effect reads it.</summary>
    public static int Place(int id) => Places[id];

    private static int Add(string name, int place)
    {
        Places.Add(place);
        return Ids[name] = Places.Count - 1;
    }
}
