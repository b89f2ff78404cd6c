/*
 * Chooses a player for each custom part of a stage object, creates it on the track and sets it up
 * with the part. InstrumentTrack calls BindPlayers from its Bind method and keeps the returned
 * list, to update and dispose the players later. Parts without an entry in the table are passed
 * over.
 */
using Brevant.Share;
using Quorix.Pelloma.Media;

namespace Brevant.Live;

/// <summary>Assigns players to the parts of an object.</summary>
public static class InstrumentTrackUtility
{
    /// <summary>
    /// Looked up by exact type, so a class derived from a listed one needs an entry of its own. A
    /// player must implement IInstrumentExtendPlayer, or BindPlayers doesn't return it.
    /// </summary>
    static readonly Dictionary<Type, Func<InstrumentTrack, TrackPlayer>> InfoToComponentFunction = new()
    {
        [typeof(AnimatorInformation)] = track => track.AddExtendPlayer<AnimatorTrackPlayer>(),
        [typeof(UserNameTextMeshInformation)] = track => track.AddExtendPlayer<UserNameTextMeshTrackPlayer>(),
        [typeof(HumanPoseInformation)] = track => track.AddExtendPlayer<PoseTrackPlayer>(),
        [typeof(UserIconInformation)] = track => track.AddExtendPlayer<UserIconTrackPlayer>(),
        [typeof(RankingUserInformation)] = track => track.AddExtendPlayer<RankingUserTrackPlayer>(),
        [typeof(InstrumentTextInformation)] = track => track.AddExtendPlayer<TextListTrackPlayer>(),
        [typeof(InstrumentSpriteInformation)] = track => track.AddExtendPlayer<SpriteListTrackPlayer>(),
        [typeof(SequenceInformation)] = track => track.AddExtendPlayer<SequenceTrackPlayer>(),
        [typeof(InstrumentChildTransformInformation)] = track => track.AddExtendPlayer<ChildTransformTrackPlayer>(),
        [typeof(InstrumentWebImageInformation)] = track => track.AddExtendPlayer<WebImageTrackPlayer>(),
    };

    /// <summary>A part that its player can't work with ends the track, and the rest stays unbound. A figure that is built later is left out.</summary>
    public static List<TrackPlayer> BindPlayers(InstrumentTrack track, List<IInstrumentCustomData> parts)
    {
        var players = new List<TrackPlayer>(parts.Count);
        foreach (var part in parts)
        {
            // The order matters: `add` already creates a player on the track, so the checks of the
            // part come before it.
            if (
                part is HumanPoseInformation { Animator: null }
                || !InfoToComponentFunction.TryGetValue(part.GetType(), out var add)
                || add(track) is not IInstrumentExtendPlayer player
            )
                continue;
            // Added before Setup, so that a player that fails there is disposed with the others.
            players.Add((TrackPlayer)player);
            if (!player.Setup(part))
            {
                players.ForEach(bound => bound.Dispose());
                track.Dispose();
                // The track stores this list, so it must not contain the disposed players.
                return [];
            }
            (player as IRequireDispatcher)?.SetDispatcher(track.Dispatcher);
        }
        return players;
    }
}
