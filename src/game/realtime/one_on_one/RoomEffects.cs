namespace Brevant.Realtime.OneOnOne;

/// <summary>Plays sounds and effects on all devices of a room.</summary>
static class RoomEffects
{
    const float EffectSeconds = 2;

    public static void PlaySe(SoundId.SE sound) => GameSync.SoundPlayer?.PlaySe((int)sound, 1, 1);

    /// <summary>Without a size the effect is as large as it was made.</summary>
    public static void Play(string name, Vector3 position, Quaternion rotation, Vector3? scale = null) =>
        Effect.PlayOnLoaded(
            new Effect.Param(
                name,
                new EffectDurationContext(EffectSeconds, isAutoDestroy: true)
                {
                    Position = position,
                    Rotation = rotation,
                    Scale = scale ?? Vector3.One,
                }
            )
        );
}
