using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>The robot that lives in the room.</summary>
public class MyRoomAvatar : Component
{
    RoboAnimPlaySE? m_PlaySE;

    /// <summary>Null before the robot is built, or when the user has none.</summary>
    public RoboController? RoboCtrl { get; private set; }

    /// <summary>The transform around which the home's views are placed.</summary>
    public Transform? BodyOffset { get; private set; }

    /// <summary>Builds the user's own robot.</summary>
    public IEnumerator Setup()
    {
        if (UserManager.IsValid() && UserManager.I.UserCharacter is not null)
            yield return Build(UserManager.I.GetUserRoboParam());
    }

    public IEnumerator Setup(UserCharacter character, UserEquipmentSet[] sets) =>
        Build(RoboBuildParam.CreateUserRoboBuildParam(character, sets));

    IEnumerator Build(RoboBuildParam param)
    {
        // Only with its effects does it move as in the town, where it says something now and then.
        param.IsCreateEffect = true;
        var robot = RoboBuilder.Create(param, Transform, false);
        yield return robot.WaitForCompletion();
        if (!robot.Succeeded)
            yield break;
        RoboCtrl = robot.Value;
        RoboCtrl.ActivateEffRoot(false);
        RoboCtrl.GetPartsInfo(EquipmentType.Body)!.PartsModel!.Transform.LocalScale = Vector3.One;
        m_PlaySE = RoboCtrl.Object.Add<RoboAnimPlaySE>();
        BodyOffset = RoboCtrl.Object.Find(RoboBuilder.OFFSET_PATH)!.Transform;
    }

    /// <summary>A hidden robot is silent too.</summary>
    public void SetShow(bool isShown)
    {
        Object.SetLayer(isShown ? Layer.Default : Layer.Hide, true);
        m_PlaySE?.Enabled = isShown;
    }
}
