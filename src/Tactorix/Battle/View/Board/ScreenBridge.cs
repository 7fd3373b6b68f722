using System.Numerics;

namespace Tactorix.Battle.View.Board;

/// <summary>
/// Converts positions on the board, which a perspective camera draws, to the overlay camera's world, so that both appear at the same point
/// of the window. The matrix follows the cameras, so read it again each frame.
/// </summary>
internal static class ScreenBridge
{
    private static CachedService<IBattleObjectEssentials> _essentials;
    private static Matrix4x4 _matrix = Matrix4x4.Identity;
    private static int _frame = -1, _version;

    public static Matrix4x4 Matrix
    {
        get
        {
            Renew();
            return _matrix;
        }
    }

    /// <summary>Increases with each change of the matrix.</summary>
    public static int Version
    {
        get
        {
            Renew();
            return _version;
        }
    }

    private static void Renew()
    {
        if (_frame == Time.Frame)
            return;
        if (_essentials.Value?.GetCameraProvider() is not { } cameras
            || !Matrix4x4.Invert(ViewOf(cameras.battleUICamera), out var fromOverlay))
            return;
        _frame = Time.Frame;
        var matrix = ViewOf(cameras.battle3DCamera) * fromOverlay;
        if (matrix == _matrix)
            return;
        _matrix = matrix;
        _version++;
    }

    private static Matrix4x4 ViewOf(Camera camera) => camera.WorldToCamera * camera.Projection;
}
