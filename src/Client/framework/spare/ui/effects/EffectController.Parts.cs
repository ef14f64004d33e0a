/*
 * Gives particle systems, animations and trails one common timeline. FXData.Update compares the
 * playing time with the part's window and calls Play or Stop, which the subclasses carry out on
 * their own component. Reset clears played, which makes a part ready to start once more. IsDead
 * asks the component itself, not the timeline.
 */
using Engine;

namespace Corvel;

public sealed partial class EffectController
{
    /// <summary>One part of an effect, with its window on the timeline.</summary>
    public abstract class FXData : StoredRecord
    {
        /// <summary>An end below 0 is none.</summary>
        public float beginTime, endTime = -1;
        public bool played, ignoreTimeScale;

        public abstract bool IsDead { get; }

        /// <summary>
        /// Overrides call this first: without played being set, Update would start the part anew in
        /// each frame.
        /// </summary>
        public virtual void Play(bool ignoreTimeScale) => (played, this.ignoreTimeScale) = (true, ignoreTimeScale);

        public abstract void Stop();

        public virtual void Reset(bool clearFX) => played = false;

        /// <summary>
        /// Does nothing unless overridden; here only particles shorten their remaining life.
        /// </summary>
        public virtual void FadeOut(float remainTime) { }

        public virtual void Update(float playingTime)
        {
            if (playingTime < beginTime) return;
            // With a window of 1 to 3, the first update from 1 on plays and those after 3 stop.
            // Stop leaves played set, so it is repeated harmlessly on later updates until Reset. A
            // jump from 0.5 to 3.5 plays nothing.
            var over = endTime >= 0 && playingTime > endTime;
            if (!over && !played) Play(ignoreTimeScale);
            else if (over && played) Stop();
        }
    }

    public sealed class ParticleSystemData : FXData
    {
        public ParticleSystem particleSystem = null!;

        public ParticleSystemData() { }

        /// <summary>
        /// Takes the automatic start away, so that the timeline decides when the particles begin.
        /// </summary>
        public ParticleSystemData(ParticleSystem particles) => (particleSystem, particles.PlaysOnEnable) = (particles, false);

        public override bool IsDead => !particleSystem.HasLive;

        public override void Play(bool ignoreTimeScale)
        {
            base.Play(ignoreTimeScale);
            particleSystem.Enabled = !ignoreTimeScale; // switched off, it moves by Update alone
            particleSystem.PlaysOnEnable = true;
            particleSystem.Play();
        }

        public override void Stop()
        {
            particleSystem.PlaysOnEnable = false;
            particleSystem.Stop();
        }

        public override void Reset(bool clearFX)
        {
            base.Reset(clearFX);
            Stop();
        }

        public override void FadeOut(float remainTime)
        {
            if (particleSystem.HasLive) particleSystem.LimitLife(remainTime);
        }

        public override void Update(float playingTime)
        {
            // Runs on real time, since the disabled system does not move by itself. It comes
            // before the base call, so a system started in this frame is not advanced until the
            // next one.
            if (ignoreTimeScale) particleSystem.Advance(Clock.RealDelta);
            base.Update(playingTime);
        }
    }

    public sealed class AnimationData : FXData
    {
        public Animation animation = null!;

        public override bool IsDead => !animation.IsPlaying;

        public override void Play(bool ignoreTimeScale)
        {
            base.Play(ignoreTimeScale);
            animation.Play();
        }

        public override void Stop() => animation.Stop();

        /// <summary>
        /// Removes the automatic start but does not stop a playing animation, unlike Reset of the
        /// other two kinds.
        /// </summary>
        public override void Reset(bool clearFX)
        {
            base.Reset(clearFX);
            animation.PlaysOnEnable = false;
        }
    }

    public sealed class TrailRendererData : FXData
    {
        public TrailRenderer renderer = null!;

        /// <summary>
        /// An enabled trail counts as alive even when it draws nothing, so it needs an end time or
        /// a call of Stop or Reset to be dead.
        /// </summary>
        public override bool IsDead => !renderer.Enabled;

        public override void Play(bool ignoreTimeScale)
        {
            base.Play(ignoreTimeScale);
            renderer.Enabled = true;
        }

        public override void Stop() => renderer.Enabled = false;

        public override void Reset(bool clearFX)
        {
            base.Reset(clearFX);
            Stop();
        }
    }
}
