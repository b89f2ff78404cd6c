/*
 * Two players that hand a user's icon address or name from an event to a part. PartTrackPlayer
 * decides when Show is called; the name player also unsets its part at setup.
 */
using Brevant.Live;
using Brevant.Share;

namespace Quorix.Pelloma.Media;

/// <summary>Shows a user's icon on an object.</summary>
public sealed class UserIconTrackPlayer : PartTrackPlayer<InstrumentUserIconEventData, UserIconInformation>
{
    protected override void Show(UserIconInformation part, InstrumentUserIconEventData data) =>
        part.Set(data.UserIconURL);
}

/// <summary>Shows a user's name on an object.</summary>
public sealed class UserNameTextMeshTrackPlayer
    : PartTrackPlayer<InstrumentUserNameTextMeshEventData, UserNameTextMeshInformation>
{
    protected override void OnSetup(UserNameTextMeshInformation part) => part.Unset();

    protected override void Show(UserNameTextMeshInformation part, InstrumentUserNameTextMeshEventData data) =>
        part.Set(data.UserName);
}
