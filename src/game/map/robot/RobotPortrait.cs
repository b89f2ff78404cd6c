using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>The player's robot as he looks now, down to his shoulders: a picture that is taken once.</summary>
public class RobotPortrait : MapCustomRenderCharaCameraController
{
    /// <summary>The middle of the picture, above the mouth.</summary>
    const float Height = 0.3f;
    static readonly Vector3 s_Camera = new(-.6f, .1f, 3.1f);

    /// <summary>The robot appears in the texture as soon as he is built. It stays the same for further pictures.</summary>
    public Texture Take()
    {
        Show(UserManager.I.GetUserRoboParam(), robot =>
        {
            var parts = robot.PartsInfos;
            RoboBuilder
                .StandIdly(parts[0], RoboBuilder.GetPartsInfo(parts, EquipmentType.Leg), robot.Transform)
                .ObserveComplete(() =>
                {
                    // Another one may stand there by now.
                    if (robot.Exists())
                        robot.Run(Rest(m_Chara!));
                });
            return (HeightOf(parts, EquipmentType.Mouth) + Height, s_Camera);
        });
        return m_CharaImage!;
    }

    /// <summary>The robot goes once he has been drawn in his pose.</summary>
    static IEnumerator Rest(SceneObject robot)
    {
        yield return WaitFor.EndOfFrame;
        yield return WaitFor.EndOfFrame;
        robot.Destroy();
    }
}
