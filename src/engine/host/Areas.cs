namespace Engine;

/// <summary>Where each area of the engine begins and ends with its host.</summary>
internal static class Areas
{
    /// <summary>Starts all areas, in the order in which they take their turns within one moment of the frame.</summary>
    public static void Start(EngineOptions options)
    {
        Clock.Reset();
        ComponentType.ClearRolls();
        Settings.Open(options.DataFolder);
        Preferences.Open(options.DataFolder);
        Device.Start(options);
        Location.Join();
        Input.Join();
        BuiltIn.Open(options.ContentFolder);
        Templates.Start(options);
        ModelFile.Join();
        Dice.Start(options.Seed);
        MainThread.Start();
        Background.Start(options);
        Layers.Name(options.Layers);
        EngineScene.StartFirst();
        PhysicsWorld.JoinShowing();
        Hooks.Join();
        SwingJoint.Join();
        VirtualCamera.Join();
        PhysicsWorld.Join();
        Tweens.Join();
        SceneChanges.Join();
        TaskRunner.Join();
        Animator.Join();
        Constraint.Join();
        Graveyard.Join();
        UiFrame.JoinBeforeDrawing();
        AudioOutput.Start(options);
        Drawing.Start(options);
        UiFrame.JoinAfterDrawing();
    }

    public static void End()
    {
        EngineScene.EndAll();
        AudioOutput.Stop();
        PhysicsWorld.Stop();
        UiFrame.Stop();
        Bundle.UnloadAll();
        Drawing.Stop();
        Asset.EndRun();
        Preferences.Save();
        MainThread.End();
    }
}
