namespace Pawstead.Engine;

/// <summary>
/// Lets some parts of the body do something of their own while the rest goes on. A clip plays once each time the layer's weight
/// rises to 1, whatever the parameters say later.
/// </summary>
sealed class LayerPlay(MotionLayer layer, float[] parameters, Func<ClipEvent, bool> raise)
{
    // Seconds in which the parts come over to the clip, and back.
    const float Fade = .2f;

    Clip? clip;
    float weight, shown, at = 1;
    int nextEvent;
    bool isDue;

    public string Name => layer.Name;

    public float Weight
    {
        set
        {
            isDue = value >= 1 && (isDue || weight < 1);
            weight = value;
        }
    }

    /// <summary>Plays a state at once. False when it stands on another layer.</summary>
    public bool Call(string state)
    {
        foreach (var own in layer.States)
            if (own.Name == state)
            {
                Play(own);
                weight = 1;
                return true;
            }
        return false;
    }

    public void Advance(float dt)
    {
        // The parameters are those of this tick, set before or after the weight.
        for (var i = layer.States.Count - 1; i >= 0 && isDue; i--)
            if (layer.States[i].Holds(parameters))
                Play(layer.States[i]);
        if (clip == null)
            return;
        at = MathF.Min(at + dt / clip.Seconds, 1);
        while (nextEvent < clip.Events.Count && clip.Events[nextEvent].At <= at && raise(clip.Events[nextEvent]))
            nextEvent++;
        shown = Angles.StepTowards(shown, at < 1 ? weight : 0, dt / Fade);
    }

    public void LayOver(ref Pose pose)
    {
        if (shown == 0 || clip == null)
            return;
        var own = default(Pose);
        clip.AddTo(ref own, at);
        foreach (var channel in layer.Channels)
            pose.Values[channel] += (own.Values[channel] - pose.Values[channel]) * Angles.Soft(shown);
    }

    void Play(MotionState state) => (clip, at, nextEvent, isDue) = (state.Turns[0], 0, 0, false);
}
