/*
 * Keeps the opened game pads by their SDL id, passes their sensor values on to Input and sends
 * vibration to all of them. LookForThem starts SDL's game pad part on demand; Add and Remove then
 * keep the list that the others use.
 */
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Game pads lend the device their motion sensors and their motors.</summary>
internal static unsafe class GamePads
{
    static readonly Dictionary<SDL_JoystickID, nint> Open = [];

    /// <summary>From now on the system tells of game pads that are there, and that come.</summary>
    public static void LookForThem()
    {
        // Needs video to be running, so without a window system nothing starts; once started,
        // further calls do nothing.
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0 && SDL_WasInit(SDL_InitFlags.SDL_INIT_GAMEPAD) == 0)
            SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
    }

    public static bool IsThere
    {
        get
        {
            LookForThem();
            return Open.Count > 0;
        }
    }

    public static void Add(SDL_JoystickID id)
    {
        // A pad that can't be opened isn't listed, so it counts neither for IsThere nor for
        // Vibrate.
        var pad = SDL_OpenGamepad(id);
        if (pad is null)
            return;
        Open[id] = (nint)pad;
        SDL_SetGamepadSensorEnabled(pad, SDL_SensorType.SDL_SENSOR_GYRO, true);
        SDL_SetGamepadSensorEnabled(pad, SDL_SensorType.SDL_SENSOR_ACCEL, true);
    }

    public static void Remove(SDL_JoystickID id)
    {
        if (Open.Remove(id, out var pad))
            SDL_CloseGamepad((SDL_Gamepad*)pad);
    }

    public static void Measure(in SDL_GamepadSensorEvent measured)
    {
        var value = new Vector3(measured.data[0], measured.data[1], measured.data[2]);
        // Each event carries one sensor's values; the null lets DeviceMotion keep the other's last
        // ones.
        if (measured.sensor == (int)SDL_SensorType.SDL_SENSOR_GYRO)
            Input.Measure(value, null);
        else if (measured.sensor == (int)SDL_SensorType.SDL_SENSOR_ACCEL)
            Input.Measure(null, value);
    }

    public static void Vibrate(float seconds, float strength)
    {
        LookForThem();
        // Clamped first, since the cast needs 0 to 65535: a strength of 0.5 gives 32767.
        var force = (ushort)(Math.Clamp(strength, 0, 1) * ushort.MaxValue);
        foreach (var pad in Open.Values)
            SDL_RumbleGamepad((SDL_Gamepad*)pad, force, force, (uint)(seconds * 1000));
    }
}
