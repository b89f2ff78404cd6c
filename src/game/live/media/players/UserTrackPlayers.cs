using Brevant.Live;
using Brevant.Share;

namespace Quorix.Pelloma.Media;

/// A user's icon on a thing.
public sealed class UserIconTrackPlayer : PartTrackPlayer<InstrumentUserIconEventData, UserIconInformation>
{
    protected override void Show(UserIconInformation part, InstrumentUserIconEventData data) =>
        part.Set(data.UserIconURL);
}

/// A user's name on a thing.
public sealed class UserNameTextMeshTrackPlayer
    : PartTrackPlayer<InstrumentUserNameTextMeshEventData, UserNameTextMeshInformation>
{
    protected override void OnSetup(UserNameTextMeshInformation part) => part.Unset();

    protected override void Show(UserNameTextMeshInformation part, InstrumentUserNameTextMeshEventData data) =>
        part.Set(data.UserName);
}
