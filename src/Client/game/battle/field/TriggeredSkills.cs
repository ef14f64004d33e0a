using System.Collections.Generic;

/// <summary>The triggered skills whose event has come: who may start, and whether the round has to wait for them.</summary>
sealed class TriggeredSkills
{
    readonly List<SkillActionExtra> _waiting_skills = [], _active_skills = [];
    readonly Queue<SkillActionExtra> _executing_skills = [];

    public bool Holds_Round => _active_skills.Exists(x => (x.Block_Action & BlockActionType.NORMAL) != 0);

    public void TriggerSkill(SkillActionExtra skill)
    {
        _waiting_skills.Add(skill);
        OnActiveSkill();
    }

    /// <summary>True when the round's actions have to wait in this frame.</summary>
    public bool ProcessSkill(float dt)
    {
        var block = BlockActionType.NONE;
        foreach (var skill in _active_skills) _executing_skills.Enqueue(skill);
        while (_executing_skills.TryDequeue(out var skill))
        {
            skill.OnUpdate(dt);
            skill.OnUpdateView(dt);
            if (skill.IsComplete())
            {
                _active_skills.Remove(skill);
                skill.OnExit();
            }
            else block |= skill.Block_Action;
        }
        if ((block & BlockActionType.SKILL) == 0) block |= OnActiveSkill();
        return (block & BlockActionType.NORMAL) != 0;
    }

    public void ClearSkillActions()
    {
        _executing_skills.Clear();
        _waiting_skills.Clear();
        foreach (var skill in _active_skills) skill.OnExit();
        _active_skills.Clear();
    }

    /// <summary>Starts the first waiting skill that clashes with none that runs. Returns what it blocks.</summary>
    BlockActionType OnActiveSkill()
    {
        for (var i = 0; i < _waiting_skills.Count; i++)
        {
            var skill = _waiting_skills[i];
            if (Clashes(skill)) continue;
            // moved before it plays: what it does may trigger the next one, and that must not start this one again
            _waiting_skills.RemoveAt(i);
            _active_skills.Add(skill);
            skill.PlaySkill();
            return skill.Block_Action;
        }
        return BlockActionType.NONE;
    }

    bool Clashes(SkillActionExtra waiting)
    {
        foreach (var running in _active_skills)
            if (running.IsConflict(waiting)) return true;
        return false;
    }
}
