/*
 * Builds the scene object for each source: an identity, and either the host's component or a track
 * behaviour with its loader.
 */
using Quorix.Sync;

namespace Brevant.Realtime;

/// <summary>Makes the shared objects of a realtime game as they come, from here or from others.</summary>
public sealed class GameSyncClient : ObjSyncClient
{
    protected override IIdentity CreateFromSource(SourceDescriptor source)
    {
        var made = new SceneObject($"{source.Name}.{source.Type}");
        var identity = made.Add<Identity>();
        if (source.IsMine)
        {
            // Only an object made here takes its place from the source; for one from another
            // device nothing is placed here.
            made.Transform.Place(source.Position, source.Rotation);
            made.Transform.LocalScale = source.Scale;
        }
        // The host object only announces readiness, so it gets no track behaviour and loads
        // nothing.
        if (source.Type == GameSync.HostType)
        {
            made.Add<GameSyncHost>();
            return identity;
        }
        var behaviour = made.Add<SyncTrackBehaviour>();
        behaviour.Install(new SyncTrackBehaviourLoader());
        if (source.IsMine)
        {
            // `Setup` names the resource that `Load` then fetches, so it comes first.
            behaviour.Setup(source.Name, ResourceType.Object);
            behaviour.Load();
        }
        return identity;
    }
}
